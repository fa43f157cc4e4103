module.exports = {
  preset: "jest-expo/web",
  testMatch: ["<rootDir>/src/**/*.test.ts?(x)", "<rootDir>/server/**/*.test.ts"],
};
