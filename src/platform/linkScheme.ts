const RUNS_IN_THE_APP = new Set(["javascript", "data", "vbscript"]);

/** The scheme as a browser would read it: spaces, control and invisible characters inside it don't count. */
export function linkScheme(url: string): string {
  const visible = url.replace(/[\p{C}\p{Z}]/gu, "");
  return /^([a-z][a-z\d+.-]*):/i.exec(visible)?.[1]?.toLowerCase() ?? "";
}

/** Such a link does not lead anywhere: it is a script. */
export const isScriptLink = (url: string): boolean => RUNS_IN_THE_APP.has(linkScheme(url));

/** Throws for a link that would run code inside the app, and for one without a scheme. */
export function assertOpenable(url: string): void {
  const scheme = linkScheme(url);
  if (scheme === "" || RUNS_IN_THE_APP.has(scheme)) throw new Error(`This kind of link is not opened: "${scheme}"`);
}
