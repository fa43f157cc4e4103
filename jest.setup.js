/** What every browser and phone has, and the test page lacks. */
const { TextDecoder, TextEncoder } = require("node:util");
const { deserialize, serialize } = require("node:v8");

const structuredClone = (value) => deserialize(serialize(value));

Object.assign(globalThis, { TextDecoder, TextEncoder, structuredClone });
