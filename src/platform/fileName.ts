const NAMELESS = "file";

/** The last segment of a path: a name from a chat, a server or a link says what a file is called, never where it goes. */
export function fileNameOf(path: string): string {
  const last = path
    .replace(/\p{Cc}/gu, "")
    .split(/[\\/]/)
    .pop();
  return !last || last === "." || last === ".." ? NAMELESS : last;
}
