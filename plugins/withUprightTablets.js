const { AndroidConfig, withAndroidManifest } = require("expo/config-plugins");

const NAME = "android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY";

/**
 * Android 16 turns an app on large screens in spite of its orientation, unless it says that it can't be turned. Android 17
 * no longer listens to apps that are made for it.
 */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    activity.property = [{ $: { "android:name": NAME, "android:value": "true" } }];
    return mod;
  });
