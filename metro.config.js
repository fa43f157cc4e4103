const { createHash } = require("node:crypto");
const { readFileSync } = require("node:fs");
const { getDefaultConfig } = require("expo/metro-config");
const { readBuildType } = require("./buildType");

const config = getDefaultConfig(__dirname);

// Refuses a misspelt one.
readBuildType();

// Metro keeps compiled modules across installs and builds, with the settings and the app's version written into them:
// neither a new compiler nor others of those must meet the old output.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));
config.cacheVersion = createHash("sha256")
  .update(readFileSync(`${__dirname}/package-lock.json`))
  .update(readFileSync(`${__dirname}/app.json`))
  .update(JSON.stringify(settings.sort()))
  .digest("hex");

// A module runs when something of it is first used: half of them have nothing to do before the first screen stands.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...of) => {
  const options = await getTransformOptions(...of);
  return { ...options, transform: { ...options.transform, inlineRequires: true } };
};

config.transformerPath = require.resolve("./metro.transformer.js");

module.exports = config;
