// The web app and the phone bundles may be building beside the tests. A wait that ends early costs nothing.
if (expect.getState().testPath.endsWith(".tsx")) {
  require("@testing-library/react").configure({ asyncUtilTimeout: 10_000 });
}
// What modules keep for a user beside the store.
afterEach(() => require("./src/store/memory").forgetUser());
