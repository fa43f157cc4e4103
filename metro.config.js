const { createHash } = require("node:crypto");
const { readFileSync } = require("node:fs");
const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// Metro keeps compiled modules across installs: a new compiler or preset must not meet the old one's output.
config.cacheVersion = createHash("sha256")
  .update(readFileSync(`${__dirname}/package-lock.json`))
  .digest("hex");

// A module runs when something of it is first used: half of them have nothing to do before the first screen stands.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...of) => {
  const options = await getTransformOptions(...of);
  return { ...options, transform: { ...options.transform, inlineRequires: true } };
};

module.exports = config;
