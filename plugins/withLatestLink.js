const { withMainActivity } = require("expo/config-plugins");

const START = "super.onCreate(null)";
const END = /\}\s*$/;

/** Android starts an app that it had ended with the link of back then, which has been opened. */
const FORGET = `if (savedInstanceState != null || intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) {
      intent = Intent(this, MainActivity::class.java)
    }
    ${START}`;

/** The link for which it was started comes next, before the app's script can hear of it: later the script asks. */
const KEEP = `
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
}
`;

/**
 * The system may end the app while another one is in front, such as the browser in which the user signs in. The link that
 * leads back from there must open all the same, and no older one in its place.
 */
module.exports = (config) =>
  withMainActivity(config, (mod) => {
    const { contents } = mod.modResults;
    if (contents.includes("onNewIntent")) return mod;
    if (!contents.includes(START)) throw new Error("The Android project's activity has no start to take links from");
    const imported = contents.replace("import android.os.Bundle", "import android.content.Intent\n$&");
    mod.modResults.contents = imported.replace(START, FORGET).replace(END, KEEP);
    return mod;
  });
