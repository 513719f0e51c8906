const { inlineSettings } = require('./buildSettings');

module.exports = (api) => {
  // Tests read the settings from their own process.
  const isTest = api.env('test');
  // A component that breaks React's rules stops the build instead of staying uncompiled in silence. Shared values of
  // reanimated are read and written by `get()` and `set()`: the compiler takes a write to `value` for a fault.
  const compiler = { panicThreshold: 'critical_errors' };
  return {
    presets: [['babel-preset-expo', { 'react-compiler': compiler }]],
    plugins: isTest ? [] : [inlineSettings],
  };
};
