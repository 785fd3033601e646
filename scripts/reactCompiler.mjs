// The React Compiler as phones' builds run it. Babel and the compiler are those that come with Expo.
import { createHash, randomUUID } from 'node:crypto';
import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { basename, join } from 'node:path';

/** Outside of the project, so that all its work trees compile a file once between them. It can be deleted at any time. */
const remembered = join(process.env.XDG_CACHE_HOME || join(homedir(), '.cache'), 'zelkora', 'compiled');
const packages = ['@babel/core', 'babel-plugin-react-compiler', 'react-native-worklets'].map((name) => `node_modules/${name}/package.json`);
const tools = createHash('sha1');
for (const file of [...packages, 'scripts/reactCompiler.mjs']) tools.update(readFileSync(file));

/** Whether a file of the app can hold a component or a hook. */
export const mayBeCompiled = (file, code) => /\.tsx?$/.test(file) && !/\.(test|d)\.tsx?$/.test(file) && (file.endsWith('x') || /\buse[A-Z]/.test(code));

/** Answers the code, still TypeScript, and the functions that the compiler left as they were, each with its line and the reason. */
export async function compile(filename, source) {
  const file = join(remembered, tools.copy().update(basename(filename)).update(source).digest('hex'));
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    const result = await compileAnew(filename, source);
    remember(file, result);
    return result;
  }
}

/** Another run may be reading it at this moment, so it appears whole. */
function remember(file, result) {
  try {
    const draft = `${file}.${randomUUID()}`;
    mkdirSync(remembered, { recursive: true });
    writeFileSync(draft, JSON.stringify(result));
    renameSync(draft, file);
  } catch {
    // Where nothing can be written, every run compiles.
  }
}

async function compileAnew(filename, source) {
  const { transformAsync } = await import('@babel/core');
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
