const { withAndroidManifest } = require("expo/config-plugins");

/** Google Play takes the right to use a camera for the need of one in the back, and hides the app where that is missing. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    const optional = ["camera", "camera.autofocus"].map((name) => ({
      $: { "android:name": `android.hardware.${name}`, "android:required": "false" },
    }));
    manifest["uses-feature"] = [...(manifest["uses-feature"] ?? []), ...optional];
    return mod;
  });
