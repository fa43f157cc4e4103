const DEFAULT_NAME = "file";

/** The last segment of a path. Names come from chats, servers and links, which must not choose the folder of a file. */
export function fileNameOf(path: string): string {
  const last = path
    .replace(/\p{Cc}/gu, "")
    .split(/[\\/]/)
    .pop();
  return !last || last === "." || last === ".." ? DEFAULT_NAME : last;
}

/** A JPEG file has two usual endings, of which the app and the server take the shorter one. */
export const withUsualEnding = (name: string): string => name.replace(/\.jpeg$/i, ".jpg");
