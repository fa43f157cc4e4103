import { type ChildProcess, execFileSync, spawn } from "node:child_process";
import { createHash, X509Certificate } from "node:crypto";
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { findNginx } from "../../scripts/chromium";
import { TESTED_RELEASE } from "../../scripts/webApp";
import { hosts } from "../../server/origin";
import { freePort } from "../harness";

/** What the README gives to those who host the app and its servers, with other values in their places. */
function readSettings(places: Record<string, string>) {
  const readme = readFileSync("README.md", "utf8");
  const [, given = ""] = /```nginx\n([\s\S]*?)```/.exec(readme) ?? [];
  const server = Object.entries(places).reduce((settings, [place, value]) => {
    if (!settings.includes(place)) throw new Error(`The README's settings for nginx have no ${place}`);
    return settings.replaceAll(place, value);
  }, given);
  const headers = [...readme.matchAll(/^ *(Access-Control-[\w-]+): (.+)$/gm)].map(
    ([, name, value]) => `add_header ${name} "${value}" always;`,
  );
  return { server, headers };
}

/** Resolves once nginx listens; fails with what it says when it doesn't. */
async function untilReady(nginx: ChildProcess, port: number): Promise<void> {
  let said = "";
  nginx.stderr?.on("data", (text) => {
    said += text;
  });
  while (!(await fetch(`http://127.0.0.1:${port}`).then(Boolean, () => false))) {
    if (nginx.exitCode !== null) throw new Error(`nginx has ended: ${said}`);
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
}

/** Hosts the released app as the README says, and on hosts of their own what the stand-in server stands in for. */
export async function startHosting(stand: string) {
  const program = findNginx();
  if (!program) throw new Error("The journeys on the release need nginx: install it.");
  const folder = mkdtempSync(join(tmpdir(), "velora-hosting-"));
  const app = join(folder, "app");
  const port = await freePort();

  const [key, certificate] = ["key.pem", "certificate.pem"].map((name) => join(folder, name));
  const names = Object.values(hosts).map((host) => `DNS:${host}`);
  execFileSync(
    "openssl",
    [
      ...["req", "-x509", "-nodes", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:prime256v1", "-days", "2"],
      ...["-subj", "/CN=velora.example", "-addext", `subjectAltName=${names}`, "-keyout", key, "-out", certificate],
    ],
    { stdio: "ignore" },
  );

  const site = join(folder, "site.socket");
  const { server, headers } = readSettings({
    "443": `127.0.0.1:${port}`,
    "/etc/ssl/velora.pem": certificate,
    "/etc/ssl/velora.key": key,
    "/srv/velora": app,
    "http://127.0.0.1:8000": `http://unix:${site}:`,
  });
  const temporary = ["client_body", "proxy", "fastcgi", "uwsgi", "scgi"];
  const settings = `
daemon off;
master_process off;
pid ${folder}/pid;
error_log stderr;
events {}
http {
  include /etc/nginx/mime.types;
  access_log off;
  client_max_body_size 0;
  ${temporary.map((kind) => `${kind}_temp_path ${folder}/${kind};`).join(" ")}
  ssl_certificate ${certificate};
  ssl_certificate_key ${key};
  proxy_set_header Host $host;
  proxy_set_header X-Forwarded-Proto https;

  ${server}
  server {
    listen unix:${site};
    add_header X-Frame-Options SAMEORIGIN always;
    location / { proxy_pass ${stand}/site/; }
  }
  server {
    server_name ${hosts.api};
    listen 127.0.0.1:${port} ssl http2;
    ${headers.join(" ")}
    if ($request_method = OPTIONS) { return 204; }
    location / { proxy_pass ${stand}; }
    location /turbine/ {
      proxy_pass ${stand};
      proxy_http_version 1.1;
      proxy_set_header Host $host;
      proxy_set_header X-Forwarded-Proto https;
      proxy_set_header Upgrade $http_upgrade;
      proxy_set_header Connection upgrade;
    }
  }
  server {
    server_name ${hosts.files};
    listen 127.0.0.1:${port} ssl http2;
    ${headers[0]}
    location / { proxy_pass ${stand}; }
  }
  server {
    server_name ${hosts.payment} ${hosts.bank} ${hosts.identity};
    listen 127.0.0.1:${port} ssl http2;
    add_header X-Frame-Options DENY;
    location / { proxy_pass ${stand}; }
    location = /authorize { proxy_pass ${stand}/kavoidemul/main; }
  }
}`;
  const file = join(folder, "nginx.conf");
  writeFileSync(file, settings);
  cpSync(TESTED_RELEASE.target, app, { recursive: true });

  const nginx = spawn(program, ["-p", folder, "-c", file], { stdio: ["ignore", "ignore", "pipe"] });
  await untilReady(nginx, port);

  const { publicKey } = new X509Certificate(readFileSync(certificate));
  const digest = createHash("sha256")
    .update(publicKey.export({ type: "spki", format: "der" }))
    .digest("base64");
  return {
    /** They lead a browser here. It takes the certificate for a good one, or else it would cache nothing. */
    browserArguments: [
      `--host-resolver-rules=${Object.values(hosts).map((host) => `MAP ${host} 127.0.0.1:${port}`)},MAP * ~NOTFOUND`,
      `--ignore-certificate-errors-spki-list=${digest}`,
    ],
    /** The folder that the page and its scripts come from. */
    app,
    async close() {
      nginx.kill();
      await new Promise((resolve) => nginx.once("exit", resolve));
      rmSync(folder, { recursive: true });
    },
  };
}
