/** The last segment of a path: a name given from outside never leads out of the directory it is meant for. */
export const fileNameOf = (path: string): string => {
  const name = path.split(/[\\/]/).pop() ?? "";
  if (name === "" || name === "." || name === "..") throw new Error("A file needs a name");
  return name;
};
