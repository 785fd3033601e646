const { relative } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Builds write these values into the code. Without a cache of their own they would take over those of the build before.
const values = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = [config.cacheVersion, ...values.sort()].join();

// Modules go by their paths instead of numbers, for the test that looks at which of them run at the start.
if (process.env.NAMED_MODULES) config.serializer.createModuleIdFactory = () => (path) => relative(__dirname, path ?? '').replaceAll('\\', '/');

// A module runs when it is first used, not when the one that imports it does: the first frame comes earlier.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...asked) => {
  const { transform, ...rest } = (await getTransformOptions?.(...asked)) ?? {};
  return { ...rest, transform: { ...transform, inlineRequires: true } };
};

module.exports = config;
