import type { SliceName } from "../types";
import { appReducerMigrations, currentPersistVersion } from "./migrations";

export interface PersistOptions {
  /** Members that are not stored. */
  skip?: string[];
  /** The only members that are stored. */
  only?: string[];
  /** The slice is encrypted, all but these members. */
  plain?: string[];
  version?: number;
  migrations?: typeof appReducerMigrations;
}

export type PersistedSlices = [SliceName, PersistOptions][];

/** Loaded anew at every start. The geography lies in a slice of its own; earlier versions had it here. */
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

/** The tokens on the developer screen are secrets of the key store. */
const dev: PersistOptions = { skip: ["fcmToken", "hmsToken", "tokenPerma", "tokenKavo"] };

/**
 * The slices that survive a restart, in the order in which they come back. `app` is the last: the services start with
 * it, and read the others.
 */
export const persistedSlices = (isProduction: boolean): PersistedSlices => [
  ...(isProduction ? [] : ([["dev", dev]] satisfies PersistedSlices)),
  ["dictionariesGeo", {}],
  ["options", {}],
  ["story", { skip: ["storyId"] }],
  ["user", { skip: ["settings"], plain: [] }],
  ["promo", { skip: ["personalization"] }],
  ["credit", {}],
  ["chat", { plain: ["badge"] }],
  ["report", {}],
  ["wallet", {}],
  ["polls", {}],
  ["favorites", {}],
  ["ad", { plain: ["step", "statusCheckVin", "isEdit", "isTypeAuto", "total_count"] }],
  ["news", {}],
  ["employee", { only: ["isEmployeeNumberSent"] }],
  ["dictionaries", { skip: unstoredDictionaries }],
  ["searchsub", {}],
  ["captcha", { skip: ["captchaImage", "id", "userInput", "infoError"] }],
  ["secondCall", {}],
  ["app", { version: currentPersistVersion, migrations: appReducerMigrations }],
];
