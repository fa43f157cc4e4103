const { withAndroidManifest } = require("expo/config-plugins");

/** Android tells an app only of those others that it names: whether one of `ids` is installed. */
module.exports = (config, { ids }) =>
  withAndroidManifest(config, (mod) => {
    const { manifest } = mod.modResults;
    const [queries = {}] = manifest.queries ?? [];
    const named = ids.map((id) => ({ $: { "android:name": id } }));
    manifest.queries = [{ ...queries, package: [...(queries.package ?? []), ...named] }];
    return mod;
  });
