const { transformIgnorePatterns } = require("jest-expo/web/jest-preset.js");

/** Packages that come as ES modules only. */
const ES_MODULES = "@noble";

module.exports = {
  preset: "jest-expo/web",
  setupFiles: ["<rootDir>/jest.setup.js"],
  testMatch: ["<rootDir>/src/**/*.test.ts?(x)", "<rootDir>/server/**/*.test.ts"],
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) => pattern.replace("(?!(", `(?!(${ES_MODULES}|`)),
};
