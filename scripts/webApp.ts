import { createHash } from "node:crypto";
import { mkdir, readdir, readFile, rename, rm, stat, writeFile } from "node:fs/promises";
import { dirname, join, resolve } from "node:path";
import { gzipSync } from "node:zlib";
import { expo, run } from "./command";
import { withPolicy } from "./policy";

export const WEB_APP = "dist/web";

interface Build {
  /** The folder with its `app.json`. */
  project: string;
  inputs: string[];
  target: string;
  /** Settings besides those of the environment. */
  settings?: Record<string, string>;
  /** The framework's scripts stay as they are: the page that others are measured by. */
  isPlain?: boolean;
  /** For a web server: the page has its policy in it, and beside each script lies a packed copy. */
  isHosted?: boolean;
}

/** Whatever the app's scripts are made from. */
export const APP_INPUTS = [
  "index.ts",
  "app.json",
  "app.config.ts",
  "babel.config.js",
  "buildType.js",
  "metro.config.js",
  "metro.transformer.js",
  "package-lock.json",
  "public",
  "src",
];

const APP: Build = { project: ".", inputs: APP_INPUTS, target: WEB_APP };

/** The app as its users get it. In a folder of its own: `dist/web` keeps scripts of test builds for a while. */
export const RELEASE = {
  ...APP,
  target: "dist/release",
  settings: { EXPO_PUBLIC_BUILD: "prod" },
  isHosted: true,
} satisfies Build;

/** The release that is tested, on made-up hosts. Whoever publishes one with the product's own finds it untouched. */
export const TESTED_RELEASE = { ...RELEASE, target: "dist/tested" } satisfies Build;

const NO_INPUT = /\.test\.tsx?$/;
/** For so long an open page may still ask for a script of an older build. */
const KEEP_OLD_MS = 15 * 60 * 1000;
/** Safari before 16.4 refuses a whole script for a regular expression that looks behind. */
const LOOK_BEHIND = /.{0,40}\(\?<[=!].{0,40}/;

/** The app itself loads what only its later screens need; the page just tells where that is, first what they share. */
async function nameLaterScripts(folder: string, page: string): Promise<string> {
  const [tag = "", shared] = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/.exec(page) ?? [];
  const paths = (await listFiles(folder)).map((file) => file.slice(folder.length));
  const others = paths.filter((path) => path.endsWith(".js") && !page.includes(path));
  return page.replace(tag, `<meta name="later-scripts" content="${[shared, ...others].join(" ")}">`);
}

/**
 * Chromium then compiles all functions of a script in the background while it loads: it runs the start a quarter faster, and
 * the code of most screens, which comes while the app is idle, is ready when the user opens the first of them.
 */
const COMPILE_ALL = "//# allFunctionsCalledOnLoad\n";

/** Scripts are compiled side by side, so the large one of the start comes in parts. More of them would be packed worse. */
const PARTS = 3;

/** Cuts that script between its modules, each of which begins a line. Returns the page with the parts. */
async function divideStart(folder: string, page: string): Promise<string> {
  const [tag = "", path = ""] = /<script src="([^"]*\/index-[^"]*)" defer><\/script>/.exec(page) ?? [];
  const script = await readFile(join(folder, path), "utf8");
  const parts = Array<string>(PARTS).fill("");
  let length = 0;
  for (const module of script.split(/^(?=__d\()/m)) {
    parts[Math.floor((PARTS * length) / script.length)] += module;
    length += module.length;
  }
  await rm(join(folder, path));
  const paths = parts.map((_, index) => path.replace(".js", `.${index}.js`));
  await Promise.all(paths.map((part, index) => writeFile(join(folder, part), parts[index] ?? "")));
  return page.replace(tag, paths.map((part) => tag.replace(path, part)).join(""));
}

async function listFiles(path: string): Promise<string[]> {
  const found = await stat(path).catch(() => undefined);
  if (!found?.isDirectory()) return found ? [path] : [];
  const entries = await readdir(path, { recursive: true, withFileTypes: true });
  return entries.filter((entry) => entry.isFile()).map((entry) => join(entry.parentPath, entry.name));
}

/** Changes with every input and setting of a build. */
export async function readVersion(inputs: string[], own: Build["settings"] = {}): Promise<string> {
  const files = (await Promise.all(inputs.map(listFiles))).flat().filter((file) => !NO_INPUT.test(file));
  const hash = createHash("sha256");
  for (const file of files.sort()) hash.update(`${file}\0`).update(await readFile(file));
  const settings = Object.entries({ ...process.env, ...own }).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));
  return hash.update(JSON.stringify(settings.sort())).digest("hex").slice(0, 16);
}

/**
 * Builds the web app, or another page, unless the last build is of the same sources. Says in one line what it did.
 *
 * The new files join the old ones and the page that names them comes last, so that a server or a browser that is
 * using the app during a build, or two builds at once, never miss a script.
 */
export async function buildWeb({ project, inputs, target, settings, isPlain, isHosted }: Build = APP): Promise<string> {
  const started = Date.now();
  const mark = `<meta name="build" content="${await readVersion(inputs, settings)}">`;
  const page = await readFile(join(target, "index.html"), "utf8").catch(() => "");
  if (page.includes(mark)) return `${target} is up to date`;

  const fresh = resolve(`${target}.${process.pid}`);
  try {
    const { code, output } = await run([expo, "export", "--platform", "web", "--output-dir", fresh], {
      cwd: project,
      env: settings,
    });
    if (code !== 0) throw new Error(`${target} can't be built:\n${output}`);
    const freshPage = join(fresh, "index.html");
    const exported = await readFile(freshPage, "utf8");
    const divided = isPlain ? exported : await divideStart(fresh, await nameLaterScripts(fresh, exported));
    const marked = divided.replace("</head>", `${mark}</head>`);
    await writeFile(freshPage, isHosted ? withPolicy(marked) : marked);

    for (const file of (await listFiles(fresh)).filter((name) => name.endsWith(".js"))) {
      const exportedScript = await readFile(file, "utf8");
      const [found] = LOOK_BEHIND.exec(exportedScript) ?? [];
      if (found) throw new Error(`${file} looks behind, which older iPhones can't read: ${found}`);
      const script = isPlain ? exportedScript : COMPILE_ALL + exportedScript;
      await writeFile(file, script);
      if (isHosted) await writeFile(`${file}.gz`, gzipSync(script, { level: 9 }));
    }
    const files = (await listFiles(fresh)).filter((file) => file !== freshPage);
    for (const file of [...files, freshPage]) {
      const place = join(target, file.slice(fresh.length));
      await mkdir(dirname(place), { recursive: true });
      await rename(file, place);
    }
  } finally {
    await rm(fresh, { recursive: true, force: true });
  }

  for (const file of await listFiles(target)) {
    // Another build may have removed it by now.
    const found = await stat(file).catch(() => undefined);
    if (found && found.mtimeMs < started - KEEP_OLD_MS) await rm(file, { force: true });
  }
  return `${target} built in ${((Date.now() - started) / 1000).toFixed(1)} s`;
}
