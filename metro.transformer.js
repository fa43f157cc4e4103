const worker = require("@expo/metro-config/build/transform-worker/transform-worker");

/**
 * By default each export is a getter, which costs the start a tenth of the scripts' time. Only what changes after its module
 * has run needs one.
 */
const hasChangingExports = (filename, code) => /\bsrc.library.theme\b/.test(filename) || /^export let /m.test(code);

module.exports.transform = (config, root, filename, code, options) => {
  const isValue = options.platform === "web" && !hasChangingExports(filename, code);
  const customTransformOptions = { ...options.customTransformOptions, ...(isValue && { liveBindings: "false" }) };
  return worker.transform(config, root, filename, code, { ...options, customTransformOptions });
};
