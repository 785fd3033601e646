import { type Plugin, transformWithOxc } from 'vite';
import { defineConfig } from 'vitest/config';
import { compile, mayBeCompiled } from './scripts/reactCompiler.mjs';

/** The icons are published with JSX in files that don't say so. */
const icons: Plugin = {
  name: 'icons',
  enforce: 'pre',
  transform: { filter: { id: /vector-icons\/build\/.*\.js$/ }, handler: (code, id) => transformWithOxc(code, id, { lang: 'jsx' }) },
};

/** These two ask for their optional parts with `require`, which Vitest would answer with a second copy, made for phones. */
const optionalParts: Plugin = {
  name: 'optional-parts',
  enforce: 'pre',
  transform: { filter: { id: /(reanimatedWrapper|webUtils\.web)\.js$/ }, handler: (code) => code.replace(/require(\(.*?\))/g, '(await import$1)') },
};

/** Phones run the app as the React Compiler leaves it, so the tests do too. */
const reactCompiler: Plugin = {
  name: 'react-compiler',
  enforce: 'pre',
  async transform(source, file) {
    if (!file.startsWith(`${import.meta.dirname.replaceAll('\\', '/')}/src/`) || !mayBeCompiled(file, source)) return;
    const { code, map } = await compile(file, source);
    return { code, map };
  },
};

// The screens run on react-native-web, like the browser build; the stand-in for the servers runs in the same process.
export default defineConfig({
  plugins: [icons, optionalParts, reactCompiler],
  define: { __DEV__: 'true', 'process.env.EXPO_OS': '"web"' },
  resolve: {
    alias: [
      { find: /^react-native$/, replacement: 'react-native-web' },
      { find: /^expo-font$/, replacement: `${import.meta.dirname}/vitest/fonts.ts` },
      { find: /^@\//, replacement: `${import.meta.dirname}/src/` },
    ],
    mainFields: ['browser', 'module', 'main'],
    extensions: ['.web.tsx', '.web.ts', '.web.mjs', '.web.js', '.mts', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'app',
          environment: 'jsdom',
          include: ['src/**/*.test.{ts,tsx}', 'suite/**/*.test.ts', 'scripts/**/*.test.ts'],
          setupFiles: ['./vitest/setup.ts'],
        },
      },
      { extends: true, test: { name: 'phone', environment: 'node', include: ['e2e/phone/*.test.ts'] } },
    ],
    // Generous, since a busy machine can take ten times as long as a free one.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 30_000 } },
    silent: 'passed-only', // what a test logs is of interest when it fails: refusals that it provokes are logged too
    isolate: false, // a tenth of the time; what a module keeps is put back after each test in vitest/setup.ts
    pool: 'threads',
    experimental: { fsModuleCache: true },
    server: { deps: { inline: true } },
  },
});
