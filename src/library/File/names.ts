import { FILE_EXTENSION_LIST, FILE_EXTENSIONS } from "@/library/constants";

export const extensionOf = (name: string): string => name.split(".").pop() ?? "";

export const isAccepted = (extension: string): boolean => FILE_EXTENSION_LIST.includes(extension.toLowerCase());

/** "images", "video" and so on; an empty text for a file of no kind. */
export function kindOf(extension: string): string {
  const isOfKind = ([, extensions]: [string, string]) => extensions.split(" ").includes(extension.toLowerCase());
  return Object.entries(FILE_EXTENSIONS).findLast(isOfKind)?.[0] ?? "";
}
