const { createHash } = require("node:crypto");
const { readFileSync } = require("node:fs");
const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// Metro keeps compiled modules across installs: a new compiler or preset must not meet the old one's output.
config.cacheVersion = createHash("sha256")
  .update(readFileSync(`${__dirname}/package-lock.json`))
  .digest("hex");

module.exports = config;
