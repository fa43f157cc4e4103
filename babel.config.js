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

/** What the doors and their list say to the reader of the code needn't travel to the users. */
const withoutRemarks = () => ({
  visitor: {
    CallExpression({ node }) {
      if (node.callee.name === "shows") node.arguments.length = 1;
    },
    ObjectProperty(path) {
      const { key, value } = path.node;
      if (key.name === "why" && value.type === "StringLiteral") path.remove();
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return { presets: ["babel-preset-expo"], plugins: [withoutRemarks], env: { test: { plugins: [requireLater] } } };
};
