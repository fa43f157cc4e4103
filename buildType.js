const BUILDS = ["prod", "staging", "debug", "autotesting"];

/** The build that the environment asks for. A misspelt one would become a debug build, open to everyone. */
exports.readBuildType = () => {
  const { EXPO_PUBLIC_BUILD } = process.env;
  const build = EXPO_PUBLIC_BUILD || "debug";
  if (!BUILDS.includes(build)) throw new Error(`EXPO_PUBLIC_BUILD is "${build}", not one of ${BUILDS}`);
  return build;
};
