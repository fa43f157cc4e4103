const { createHash, X509Certificate } = require("node:crypto");
const { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } = require("node:fs");
const { join } = require("node:path");
const { withAndroidManifest, withDangerousMod, withInfoPlist, AndroidConfig } = require("expo/config-plugins");
const withRefusal = require("./withRefusal");

/** Both systems know a certificate by the hash of its public key. iOS looks for an authority's only above the server's. */
function readPins(folder) {
  if (!existsSync(folder)) return [];
  return readdirSync(folder)
    .filter((name) => name.endsWith(".cer"))
    .sort()
    .map((name) => {
      const { publicKey, ca: isAuthority } = new X509Certificate(readFileSync(join(folder, name)));
      const key = publicKey.export({ type: "spki", format: "der" });
      return { pin: createHash("sha256").update(key).digest("base64"), isAuthority };
    });
}

/** With this file Android reads none of the manifest's settings for the network. */
const androidSettings = (domains, pins, isTest) => `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
  <base-config cleartextTrafficPermitted="${isTest}" />
  <domain-config cleartextTrafficPermitted="false">
${domains.map((domain) => `    <domain includeSubdomains="true">${domain}</domain>`).join("\n")}
    <pin-set>
${pins.map(({ pin }) => `      <pin digest="SHA-256">${pin}</pin>`).join("\n")}
    </pin-set>
  </domain-config>
</network-security-config>
`;

function withAndroidPins(config, domains, pins, isTest) {
  const withFile = withDangerousMod(config, [
    "android",
    (mod) => {
      const folder = join(mod.modRequest.platformProjectRoot, "app/src/main/res/xml");
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, "network_security_config.xml"), androidSettings(domains, pins, isTest));
      return mod;
    },
  ]);
  return withAndroidManifest(withFile, (mod) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application.$["android:networkSecurityConfig"] = "@xml/network_security_config";
    return mod;
  });
}

/** iOS asks for one of each kind that it is given, so an authority's would no longer do for a renewed server. */
const withIosPins = (config, domains, pins) =>
  withInfoPlist(config, (mod) => {
    const authorities = pins.filter(({ isAuthority }) => isAuthority);
    const kind = authorities.length > 0 ? "NSPinnedCAIdentities" : "NSPinnedLeafIdentities";
    const accepted = authorities.length > 0 ? authorities : pins;
    const rule = { NSIncludesSubdomains: true, [kind]: accepted.map(({ pin }) => ({ "SPKI-SHA256-BASE64": pin })) };
    mod.modResults.NSAppTransportSecurity = {
      ...mod.modResults.NSAppTransportSecurity,
      NSPinnedDomains: Object.fromEntries(domains.map((domain) => [domain, rule])),
    };
    return mod;
  });

const REASON = "A production build needs the API servers' certificates: put them into certificates/*.cer";

/** The servers of `domains` must show one of the certificates in the project's folder `certificates`. */
module.exports = function withPinnedCertificates(config, { domains, isRequired }) {
  const pins = readPins(join(config._internal?.projectRoot ?? process.cwd(), "certificates"));
  if (pins.length > 0) return withIosPins(withAndroidPins(config, domains, pins, !isRequired), domains, pins);
  return isRequired ? withRefusal(config, { reason: REASON }) : config;
};
