const { withMainApplication } = require("expo/config-plugins");

const START = "super.onCreate()";
const LIGHT = "androidx.appcompat.app.AppCompatDelegate";

/**
 * The app is always light. At night Android would draw its dialogs and pickers dark, and the buttons of its navigation
 * bar light, which can't be seen on the app.
 */
module.exports = (config) =>
  withMainApplication(config, (mod) => {
    const { contents } = mod.modResults;
    if (!contents.includes(START)) throw new Error("The Android project's application has no start to set it light");
    if (!contents.includes(LIGHT)) {
      const line = `${START}\n    ${LIGHT}.setDefaultNightMode(${LIGHT}.MODE_NIGHT_NO)`;
      mod.modResults.contents = contents.replace(START, line);
    }
    return mod;
  });
