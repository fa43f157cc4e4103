/** Tests run as plain scripts, and those can't load a module later by `import()`. */
const requireLater = ({ template }) => {
  const later = template.expression("Promise.resolve().then(() => require(%%name%%))");
  return {
    visitor: {
      CallExpression(path) {
        const { callee, arguments: names } = path.node;
        if (callee.type === "Import") path.replaceWith(later({ name: names[0] }));
      },
    },
  };
};

module.exports = (api) => {
  api.cache(true);
  return { presets: ["babel-preset-expo"], env: { test: { plugins: [requireLater] } } };
};
