const { withAppBuildGradle } = require("expo/config-plugins");

const CONFIGS = "signingConfigs {";
const DEBUG_KEY = /(release \{[^}]*?signingConfig )signingConfigs\.debug/;

/** Gradle reads the key when it builds, so that neither it nor its password is written into the project. */
const KEY = `
        release {
            if (System.getenv('ANDROID_KEYSTORE')) {
                storeFile file(System.getenv('ANDROID_KEYSTORE'))
                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEY_PASSWORD') ?: System.getenv('ANDROID_KEYSTORE_PASSWORD')
            }
        }`;

/**
 * Signs releases with the product's own key; without one they fail. With the public debug key, which the template takes,
 * anyone could make an update of the app.
 */
module.exports = (config) =>
  withAppBuildGradle(config, (mod) => {
    const { contents } = mod.modResults;
    if (contents.includes("ANDROID_KEYSTORE")) return mod;
    if (!contents.includes(CONFIGS) || !DEBUG_KEY.test(contents)) throw new Error("No release to sign in build.gradle");
    const signed = contents.replace(DEBUG_KEY, "$1signingConfigs.release");
    mod.modResults.contents = signed.replace(CONFIGS, CONFIGS + KEY);
    return mod;
  });
