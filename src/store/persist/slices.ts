import { isObject } from "@/library/Utils/guards";
import type { SliceName } from "../types";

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

export interface PersistOptions {
  /** Members that are not stored. */
  skip?: string[];
  /** The only members that are stored. */
  only?: string[];
  /** The slice is encrypted, all but these members. */
  plain?: string[];
  /** Production builds don't store the slice. */
  isForDevelopers?: boolean;
  version?: number;
  migrations?: typeof appReducerMigrations;
}

export type PersistedSlices = [SliceName, PersistOptions][];

/** Loaded again at every start. The geography has a slice of its own; earlier versions had it here. */
const unstoredDictionaries = [
  "chery",
  "tesla",
  "adsubmissionFieldValues",
  "catalogCities",
  "partnersNames",
  "constantsSupport",
  "brands",
  "models",
  "regions",
  "cities",
  "options",
  "generations",
  "compilations",
  "legalTexts",
];

export type StoredSlices = { [slice in SliceName]?: PersistOptions };

/**
 * The slices that survive a restart, in the order in which they come back. `app` is the last: the services start with
 * it, and read the others.
 */
export const persistedSlices = (features: StoredSlices, isProduction: boolean): PersistedSlices => {
  const stored: StoredSlices = {
    dictionariesGeo: {},
    options: {},
    user: { skip: ["settings"], plain: [] },
    dictionaries: { skip: unstoredDictionaries },
    ...features,
    app: { version: currentPersistVersion, migrations: appReducerMigrations },
  };
  // The type names every key.
  const entries = Object.entries(stored) as PersistedSlices;
  return entries.filter(([, { isForDevelopers }]) => !isForDevelopers || !isProduction);
};
