const { withAppDelegate, withInfoPlist } = require("expo/config-plugins");

const DELEGATE = "class AppDelegate: ExpoAppDelegate";
const WINDOW = /#if os\(iOS\)[^#]*window = UIWindow\([^#]*startReactNative\([^#]*#endif\n+/;

/** Expo's own: it opens the app's window, and hands on links, the way back to the app and the like. */
const SCENE = { UISceneConfigurationName: "Default", UISceneDelegateClassName: "EXExpoAppSceneDelegate" };

/**
 * From iOS 27 on, an app must leave its window to a scene, else the system ends it at once. Expo 57 can do so, but its
 * template still opens the window itself; that of Expo 58 no longer does, and makes this needless.
 */
module.exports = (config) => {
  const withoutWindow = withAppDelegate(config, (mod) => {
    const { contents } = mod.modResults;
    if (contents.includes("ExpoReactNativeFactoryProvider")) return mod;
    if (!contents.includes(`${DELEGATE} {`) || !WINDOW.test(contents))
      throw new Error("The iOS project's delegate opens no window that a scene could take over");
    mod.modResults.contents = contents
      .replace(DELEGATE, `${DELEGATE}, ExpoReactNativeFactoryProvider`)
      .replace(WINDOW, "");
    return mod;
  });
  return withInfoPlist(withoutWindow, (mod) => {
    mod.modResults.UIApplicationSceneManifest = {
      UIApplicationSupportsMultipleScenes: false,
      UISceneConfigurations: { UIWindowSceneSessionRoleApplication: [SCENE] },
    };
    return mod;
  });
};
