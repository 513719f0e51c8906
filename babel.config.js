const { inlineSettings } = require('./buildSettings');

/** Node can't load a part of the app later, as `import()` does, inside a test. */
const requireAtOnce = ({ template }) => ({
  visitor: {
    Import: ({ parentPath }) => {
      parentPath.replaceWith(
        template.expression.ast`Promise.resolve().then(() => require(${parentPath.node.arguments[0]}))`,
      );
    },
  },
});

module.exports = (api) => {
  // A component that breaks React's rules stops the build instead of staying uncompiled in silence. Shared values of
  // reanimated are read and written by `get()` and `set()`: the compiler takes a write to `value` for a fault.
  const compiler = { panicThreshold: 'critical_errors' };
  return {
    presets: [['babel-preset-expo', { 'react-compiler': compiler }]],
    // Tests read the settings from their own process.
    plugins: [api.env('test') ? requireAtOnce : inlineSettings],
  };
};
