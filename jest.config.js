const { transformIgnorePatterns } = require("jest-expo/web/jest-preset.js");

/** Packages that come as ES modules only. */
const ES_MODULES = "@noble|htmlparser2|dom(handler|utils|elementtype|-serializer)|entities";

module.exports = {
  preset: "jest-expo/web",
  setupFilesAfterEnv: ["<rootDir>/jest.setup.js"],
  testTimeout: 60_000,
  testMatch: ["<rootDir>/{plugins,server,src}/**/*.test.ts?(x)"],
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) => pattern.replace("(?!(", `(?!(${ES_MODULES}|`)),
};
