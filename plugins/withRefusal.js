const { withAndroidManifest, withInfoPlist } = require("expo/config-plugins");

/** Fails for this reason once native projects are made; the web app and the bundles do without what is missing. */
module.exports = (config, { reason }) => {
  const refuse = () => {
    throw new Error(reason);
  };
  return withInfoPlist(withAndroidManifest(config, refuse), refuse);
};
