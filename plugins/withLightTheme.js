const { withAndroidStyles } = require("expo/config-plugins");

/** Android would draw the system's dialogs and pickers dark at night, over an app that is always light. */
module.exports = (config) =>
  withAndroidStyles(config, (mod) => {
    const theme = mod.modResults.resources.style?.find((style) => style.$.name === "AppTheme");
    if (!theme) throw new Error("The Android project has no AppTheme to set light");
    theme.$.parent = "Theme.AppCompat.Light.NoActionBar";
    return mod;
  });
