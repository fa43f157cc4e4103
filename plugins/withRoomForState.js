const { withGradleProperties } = require("expo/config-plugins");

const SIZE = { type: "property", key: "AsyncStorage_db_size_in_MB", value: "64" };

/** Android would refuse every write once the stored state takes 6 MB, and long chats with many favourites do. */
module.exports = (config) =>
  withGradleProperties(config, (mod) => {
    mod.modResults = [...mod.modResults.filter(({ key }) => key !== SIZE.key), SIZE];
    return mod;
  });
