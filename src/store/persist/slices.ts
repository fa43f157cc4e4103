import { CreditRequest, UserCity } from "@/api/records";
import { isObject } from "@/library/Utils/guards";
import { id, list, map, number, or, orNull, record, type Shape, text } from "@/library/Utils/shapes";
import { type Exempt, ownOpen } from "../exempt";
import type { RootState, SliceName } from "../types";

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

export interface PersistOptions<Slice = Record<string, unknown>> {
  /** Members that are not stored. */
  skip?: string[];
  /** The only members that are stored. */
  only?: string[];
  /** Long records of which each entry is encrypted alone, so that a change costs no more than the entry that changed. */
  byEntry?: string[];
  /** Members that tell where this window stands: what another one has stored doesn't change them. */
  here?: string[];
  /** Production builds don't store the slice. */
  isForDevelopers?: boolean;
  /** What a member must be to come back. Of the others only the kind is compared with that of the initial value. */
  shapes?: { [Member in keyof Slice]?: Shape<Slice[Member]> };
  /** Changes what comes back, as when the entry is damaged. The slices before this one are restored by then. */
  complete?(stored: Members | undefined, state: RootState): Members | undefined;
  version?: number;
  migrations?: typeof appReducerMigrations;
}

interface PersistedSlice extends PersistOptions {
  /** The members that lie open; undefined when all of them do. */
  open?: string[];
}

export type PersistedSlices = [SliceName, PersistedSlice][];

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

const NamedRecord = record({ id, name: text });
const Dictionary = map(record({}, { id, name: text }));

const ServicePicture = record({}, { url: text });
const ShelfService = record(
  { id, alias: text, title: text, text: or(text, "") },
  {
    icon: ServicePicture,
    link: text,
    remoteConfig: text,
    titleColor: text,
    textColor: text,
    backgroundColor: text,
    backgroundImage: ServicePicture,
    advertisement: record({}, { text }),
  },
);

/** Both entries are written together, so whoever is still known as the user hasn't signed out. */
const staysSignedIn: PersistOptions["complete"] = (stored, { user }) =>
  typeof stored?.isAuth === "boolean" || !user.id ? stored : { ...stored, isAuth: true };

export type StoredSlices = { [slice in SliceName]?: PersistOptions<RootState[slice]> };

/** Members of the slices, each in its own shape. */
const shapesOf = (slices: StoredSlices) =>
  Object.fromEntries(
    Object.entries(slices).map(([slice, { shapes }]) => [slice, record({}, shapes as Record<string, Shape<unknown>>)]),
  );

/**
 * The slices that survive a restart, in the order in which they come back. `app` is the last: the services start with
 * it, and read the others.
 */
export const persistedSlices = (
  features: StoredSlices,
  featuresOpen: Exempt,
  isProduction: boolean,
): PersistedSlices => {
  const stored: StoredSlices = {
    dictionariesGeo: {
      shapes: {
        regions: map(record({ id, name: text, sortId: or(number, 0), cities: list(NamedRecord) })),
        cities: map(record({ id, name: text, sortId: or(number, 0), regionId: id })),
      },
    },
    user: {
      skip: ["settings"],
      shapes: {
        id,
        given_name: text,
        family_name: text,
        middle_name: text,
        phone_number: text,
        email: orNull(text),
        kavo_id_hash: text,
        phones: list(record({ phone: text, source: or(number, 0) })),
        creditStatuses: map(CreditRequest),
      },
    },
    left: { shapes: { id, slices: record({}, shapesOf(features)) } },
    options: {
      complete: staysSignedIn,
      shapes: {
        recentHints: map(record({ title: text }, { timeAdding: number })),
        regionFilter: record({ region_id: list(id), city_id: list(id) }),
        radius: orNull(record({ id: number, text, code: text, value: record({ value: number, unit: text }) })),
        automaticUserLocation: UserCity,
        currentUserLocation: UserCity,
      },
    },
    dictionaries: {
      skip: unstoredDictionaries,
      shapes: {
        shelfItems: list(record({ id, alias: text, title: text, services: list(ShelfService) }, { sort: number })),
        unpublishReasons: list(record({ id, code: text, name: text })),
        labelsTypes: Dictionary,
        bodyTypes: Dictionary,
        colors: Dictionary,
        transmissions: Dictionary,
        steeringWheels: Dictionary,
        ptsTypes: Dictionary,
        transmissionDrives: Dictionary,
        engineTypes: Dictionary,
        conditionsTypes: Dictionary,
        contactTypes: Dictionary,
        ownerCountTypes: Dictionary,
      },
    },
    ...features,
    app: { here: ["isConnectSocket"], version: currentPersistVersion, migrations: appReducerMigrations },
  };
  // The type names every key.
  const entries = Object.entries(stored) as [SliceName, PersistOptions][];
  const exempt: Exempt = { ...ownOpen, ...featuresOpen };
  return entries
    .filter(([, { isForDevelopers }]) => !isForDevelopers || !isProduction)
    .map(([slice, options]) => {
      const open = exempt[slice];
      return [slice, { ...options, open: open ? open.members?.map(String) : [] }];
    });
};
