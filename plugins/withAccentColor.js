const { AndroidConfig, withAndroidStyles } = require("expo/config-plugins");

/** Carets, switches and the buttons of dialogs have the app's own color instead of the system's teal. */
module.exports = (config) =>
  withAndroidStyles(config, (mod) => {
    const parent = AndroidConfig.Styles.getAppThemeGroup();
    const item = { add: true, parent, name: "colorAccent", value: "@color/colorPrimary" };
    mod.modResults = AndroidConfig.Styles.assignStylesValue(mod.modResults, item);
    return mod;
  });
