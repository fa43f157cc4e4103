const { withAndroidManifest } = require("expo/config-plugins");

const NAME = "android.permission.WRITE_EXTERNAL_STORAGE";
/** Android 9. */
const LAST_VERSION = "28";

/** Only there the camera's module insists on the right to write to the shared storage. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    const others = (manifest["uses-permission"] ?? []).filter(({ $ }) => $["android:name"] !== NAME);
    const own = {
      "android:name": NAME,
      "android:maxSdkVersion": LAST_VERSION,
      "tools:replace": "android:maxSdkVersion",
    };
    manifest["uses-permission"] = [...others, { $: own }];
    return mod;
  });
