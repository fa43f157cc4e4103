const { withAndroidManifest } = require("expo/config-plugins");

/** Android tells an app only of those others that it names: whether the bank's app opens links to it. */
module.exports = (config, { host }) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    const link = {
      action: [{ $: { "android:name": "android.intent.action.VIEW" } }],
      data: [{ $: { "android:scheme": "android-app", "android:host": host } }],
    };
    const [queries = {}] = manifest.queries ?? [];
    manifest.queries = [{ ...queries, intent: [...(queries.intent ?? []), link] }];
    return mod;
  });
