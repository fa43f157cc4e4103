const withoutSuffix = (version: string): string => version.split("-")[0];

/** The digits of a version as one number: "2.15.0-rc1" gives 2150. */
export const getVersion = (version: string | null | undefined): number =>
  Number(withoutSuffix(version || "").replaceAll(".", ""));

/** Above 0 when the first version is the newer one. A text without dots has no parts, only digits. */
export function compareVersions(first: string, second: string): number {
  const texts = [first, second].map(withoutSuffix);
  if (!texts.every((text) => text.includes("."))) return getVersion(first) - getVersion(second);
  const [ours, theirs] = texts.map((text) => text.split(".").map(Number));
  const length = Math.max(ours.length, theirs.length);
  return Array.from({ length }, (_, part) => (ours[part] ?? 0) - (theirs[part] ?? 0)).find(Boolean) ?? 0;
}
