const { withAndroidManifest, withInfoPlist, AndroidConfig } = require("expo/config-plugins");

/** Test servers, and the web pages that test builds may show, have no certificates. Both systems refuse such by default. */
module.exports = (config, { domain }) => {
  const withAndroid = withAndroidManifest(config, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application.$["android:usesCleartextTraffic"] = "true";
    return mod;
  });
  return withInfoPlist(withAndroid, (mod) => {
    const rules = mod.modResults.NSAppTransportSecurity;
    mod.modResults.NSAppTransportSecurity = {
      ...rules,
      NSAllowsArbitraryLoadsInWebContent: true,
      NSExceptionDomains: { [domain]: { NSIncludesSubdomains: true, NSExceptionAllowsInsecureHTTPLoads: true } },
    };
    return mod;
  });
};
