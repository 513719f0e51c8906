const { getDefaultConfig } = require('expo/metro-config');

const { settingsVersion } = require('./buildSettings');

const config = getDefaultConfig(__dirname);
config.cacheVersion = settingsVersion();

module.exports = config;
