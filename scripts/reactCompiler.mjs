// The React Compiler as phones' builds run it. Babel and the compiler are those that come with Expo.
import { transformAsync } from '@babel/core';

/** Whether a file of the app can hold a component or a hook. */
export const mayBeCompiled = (file, code) => /\.tsx?$/.test(file) && !/\.(test|d)\.tsx?$/.test(file) && (file.endsWith('x') || /\buse[A-Z]/.test(code));

/** Answers the code, still TypeScript, and the functions that the compiler left as they were, each with its line and the reason. */
export async function compile(filename, source) {
  const skipped = new Map();
  const logEvent = (_, { kind, fnLoc, detail, data }) => {
    if (kind !== 'CompileError' && kind !== 'PipelineError') return;
    const start = fnLoc?.start.line ?? 1;
    const name = source.split('\n')[start - 1].match(/(?:function|const) (\w+)/)?.[1] ?? 'a function';
    const line = (detail?.primaryLocation?.() ?? detail?.loc)?.start?.line ?? start;
    if (!skipped.has(start)) skipped.set(start, { name, line, reason: detail?.reason ?? data });
  };
  const { code, map } = await transformAsync(source, {
    filename,
    configFile: false,
    babelrc: false,
    sourceMaps: true,
    parserOpts: { plugins: filename.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'] },
    plugins: [
      ['react-compiler', { target: '19', logger: { logEvent } }],
      ...(/'worklet'|react-native-reanimated/.test(source) ? ['react-native-worklets/plugin'] : []),
    ],
  });
  return { code, map, skipped: [...skipped.values()] };
}
