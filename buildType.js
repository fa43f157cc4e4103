const BUILDS = ["prod", "staging", "debug", "autotesting"];
const APP_ID = "ru.velora.app";

/** The app tells its build type from its id, so that builds of every type can stand side by side on one phone. */
const appIdOf = (build) => (build === "prod" ? APP_ID : `${APP_ID}.${build}`);

/** The build that the environment asks for. A misspelt one would become a debug build, open to everyone. */
function readBuildType() {
  const { EXPO_PUBLIC_BUILD, PRODUCT_BUNDLE_IDENTIFIER: id } = process.env;
  const build = EXPO_PUBLIC_BUILD || "debug";
  if (!BUILDS.includes(build)) throw new Error(`EXPO_PUBLIC_BUILD is "${build}", not one of ${BUILDS}`);
  // Xcode says which app it builds. Of a shell's settings it knows none when it was started from the Dock.
  if (id?.startsWith(APP_ID) && id !== appIdOf(build))
    throw new Error(`Xcode builds ${id} with the settings of a ${build} build: write yours into .env`);
  return build;
}

/** The settings that nobody has given, of those for which the source of `productSettings.ts` has a default. */
const listUnset = (source) =>
  [...new Set(source.match(/EXPO_PUBLIC_\w+(?= \|\|)/g))].filter((name) => !process.env[name]);

module.exports = { appIdOf, listUnset, readBuildType };
