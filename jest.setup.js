/** What every browser and phone has, and the test page lacks. */
const { TextDecoder, TextEncoder } = require("node:util");
const { deserialize, serialize } = require("node:v8");

const structuredClone = (value) => deserialize(serialize(value));

Object.assign(globalThis, { TextDecoder, TextEncoder, structuredClone });
if (globalThis.window) window.open = () => null;
// Node has one from version 21 on.
globalThis.navigator ??= { userAgent: "node" };

// The web app and the phone bundles may be building beside the tests. A wait that ends early costs nothing.
if (expect.getState().testPath.endsWith(".tsx")) {
  require("@testing-library/react").configure({ asyncUtilTimeout: 10_000 });
}

// What modules keep for a user beside the store would meet the next test, as it would meet the next user.
afterEach(() => require("./src/store/memory").forgetUser());
