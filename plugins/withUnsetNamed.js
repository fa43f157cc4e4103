const { readFileSync } = require("node:fs");
const { WarningAggregator, withAndroidManifest, withInfoPlist } = require("expo/config-plugins");
const { listUnset } = require("../buildType");

/** Says once native projects are made which settings nobody has given. */
module.exports = (config) => {
  const tell = (mod) => {
    const unset = listUnset(readFileSync(`${__dirname}/../src/platform/productSettings.ts`, "utf8"));
    if (unset.length > 0)
      WarningAggregator.addWarningForPlatform(mod.modRequest.platform, "left at their defaults", unset.join(", "));
    return mod;
  };
  return withInfoPlist(withAndroidManifest(config, tell), tell);
};
