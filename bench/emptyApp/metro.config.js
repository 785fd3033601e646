const { resolve } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

// The packages are those of the repository that this folder lies in.
const repository = resolve(__dirname, '../..');
const config = getDefaultConfig(__dirname);
config.watchFolders = [repository];
config.resolver.nodeModulesPaths = [resolve(repository, 'node_modules')];

module.exports = config;
