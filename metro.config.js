const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Builds write these values into the code. Without a cache of their own they would take over those of the build before.
const values = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = [config.cacheVersion, ...values.sort()].join();

module.exports = config;
