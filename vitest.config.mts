import { defineConfig } from 'vitest/config';

// The screens run on react-native-web, like the browser build; the stand-in for the servers runs in the same process.
export default defineConfig({
  define: { __DEV__: 'true', 'process.env.EXPO_OS': '"web"' },
  resolve: {
    alias: [
      { find: /^react-native$/, replacement: 'react-native-web' },
      { find: /^@\//, replacement: `${import.meta.dirname}/src/` },
    ],
    mainFields: ['browser', 'module', 'main'],
    extensions: ['.web.tsx', '.web.ts', '.web.mjs', '.web.js', '.mts', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  test: {
    environment: 'jsdom',
    include: ['src/**/*.test.{ts,tsx}', 'suite/**/*.test.ts', 'scripts/**/*.test.ts'],
    setupFiles: ['./vitest.setup.ts'],
    testTimeout: 20_000,
    isolate: false, // a tenth of the time; what a module keeps is put back after each test in vitest.setup.ts
    pool: 'threads',
    experimental: { fsModuleCache: true },
    server: { deps: { inline: true } },
  },
});
