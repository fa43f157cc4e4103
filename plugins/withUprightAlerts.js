const { withAppDelegate } = require("expo/config-plugins");

const END = /\n\}\s+class ReactNativeDelegate/;

/** The window that is the app's own says how it may be turned, whichever lies in front of it. */
const TURN = `

  public override func application(
    _ application: UIApplication,
    supportedInterfaceOrientationsFor window: UIWindow?
  ) -> UIInterfaceOrientationMask {
    return self.window?.rootViewController?.supportedInterfaceOrientations ?? .portrait
  }`;

/** React Native's alerts have a window of their own on iOS, which would turn with the phone while the app stays upright. */
module.exports = (config) =>
  withAppDelegate(config, (mod) => {
    const { contents } = mod.modResults;
    if (contents.includes("supportedInterfaceOrientationsFor")) return mod;
    if (!END.test(contents)) throw new Error("The iOS project's delegate has no end to write behind");
    mod.modResults.contents = contents.replace(END, `${TURN}$&`);
    return mod;
  });
