const { withAndroidManifest } = require("expo/config-plugins");

/** Android tells an app only of those others that it names: whether the bank's is installed. */
module.exports = (config, { id }) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    const [queries = {}] = manifest.queries ?? [];
    manifest.queries = [{ ...queries, package: [...(queries.package ?? []), { $: { "android:name": id } }] }];
    return mod;
  });
