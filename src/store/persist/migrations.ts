import { isObject } from "@/library/Utils/guards";

type Members = Record<string, unknown>;

export const currentPersistVersion = 0;

/** What the stored members of `app` need to become those of a version. */
export const appReducerMigrations: Record<number, (stored: Members) => Members> = {
  0: (stored) =>
    isObject(stored.pollsCompleted)
      ? stored
      : { ...stored, pollsCompleted: { qualification: !stored.isShowOnboarding } },
};

/** Runs the migrations above the stored version, oldest first. */
export function migrate(stored: Members, from: number, migrations: typeof appReducerMigrations): Members {
  return Object.keys(migrations)
    .map(Number)
    .filter((version) => version > from)
    .sort((a, b) => a - b)
    .reduce((members, version) => migrations[version](members), stored);
}
