import type { Filter } from "../search";
import type { Car } from "./cars";
import { brands } from "./catalogue";
import { INSPECTION_PRICE, REPORT_PRICE } from "./prices";
import { entitle } from "./searchTitle";
import { daysAgo } from "./today";

/** Who has an account at the identity service; it knows them by their hash. */
export const identityPeople = [
  { given_name: "Илья", family_name: "Морозов", kavo_id_hash: "5d1f0c7e9b" },
  { given_name: "Павел", family_name: "Орлов", kavo_id_hash: "a83e26f41c" },
  { given_name: "Мария", family_name: "Лебедева", kavo_id_hash: "c90b77d2e5" },
  { given_name: "Олег", family_name: "Зуев", kavo_id_hash: "e17a52c08d" },
  { given_name: "Вера", family_name: "Ильина", kavo_id_hash: "f4480be916" },
];

/** Where a phone number of an account comes from. */
const PHONE_SOURCE = { direct: 1, identityService: 2 };

export interface CreditRequest {
  status: "created" | "approved" | "refused" | "confirmed";
  updated_at: string;
  car_uuid: string;
  car_title: string;
  amount: number;
  amount_approved?: number;
  down_payment?: number;
  sum_insured?: number;
}

export interface SavedSearch {
  id: number;
  title: string;
  notify_type: string;
  search_filter: Filter;
  updated_at: string;
  last_seen_at: string;
}

export interface Account {
  /** The user as the app gets him: nobody has to have entered everything. */
  user: {
    id: number;
    given_name: string;
    family_name: string;
    middle_name?: string;
    phone_number: string;
    email: string | null;
    /** Only of accounts that are linked to the identity service. */
    kavo_id_hash?: string;
    phones: { phone: string; source: number }[];
  };
  /** A phone login must first be confirmed through the identity service. */
  isConfirmed: boolean;
  /** Not used for so long that its number no longer opens it. */
  isOutdated: boolean;
  allowsMarketing: boolean;
  favourites: Set<number>;
  searches: SavedSearch[];
  creditRequests: Record<string, CreditRequest>;
  rating: { financial_status: string; expired_date: string } | null;
  purchases: { id: number; created_at: string; description: string; amount: number }[];
  reportedCars: number[];
  /** The one of them for whose report some sources have not answered yet. */
  pendingReport?: number;
  newsRates: Map<number, { rate_code: string; reason_code: string }>;
  lastReadNews?: number;
  complaints: Set<string>;
}

function createAccount(id: number, phone: string, names: Partial<Account["user"]> = {}): Account {
  const source = names.kavo_id_hash ? PHONE_SOURCE.identityService : PHONE_SOURCE.direct;
  return {
    user: {
      id,
      given_name: "",
      family_name: "",
      phone_number: phone,
      email: null,
      phones: [{ phone, source }],
      ...names,
    },
    isConfirmed: true,
    isOutdated: false,
    allowsMarketing: true,
    favourites: new Set(),
    searches: [],
    creditRequests: {},
    rating: null,
    purchases: [],
    reportedCars: [],
    newsRates: new Map(),
    complaints: new Set(),
  };
}

const askForLoan = (car?: Car) => ({
  updated_at: new Date().toISOString(),
  car_uuid: car?.uuid ?? "",
  car_title: car?.title ?? "",
  amount: car?.prices.calculated.value ?? 0,
});

/** The account with a past: something stands in each of its lists. */
function createBusyAccount(cars: readonly Car[]): Account {
  const used = cars.filter(({ is_new }) => !is_new);
  const [car] = used;
  const toyota = brands.find(({ name }) => name === "Toyota")?.id ?? 0;
  const search = (id: number, seenAgo: number, filter: Filter): SavedSearch => {
    const search_filter = { use_calculated_price: true, ...filter };
    const title = entitle(search_filter);
    return {
      id,
      title,
      search_filter,
      notify_type: "once_a_day",
      updated_at: daysAgo(20),
      last_seen_at: daysAgo(seenAgo),
    };
  };
  return {
    ...createAccount(501, "79000000001", {
      given_name: "Анна",
      family_name: "Соколова",
      middle_name: "Игоревна",
      email: "sokolova@velora.example",
    }),
    favourites: new Set(used.slice(3, 8).map(({ id }) => id)),
    searches: [
      search(1, 20, { catalog: [{ brand_id: toyota, mode: "include" }], is_new: false }),
      search(2, 1, { body_type_code: ["CROSSOVER"], is_new: true, price_to: 3_000_000 }),
    ],
    creditRequests: {
      pos: { ...askForLoan(car), status: "approved", amount_approved: car?.prices.calculated.value, down_payment: 0 },
    },
    rating: { financial_status: "high", expired_date: "2099-01-01T00:00:00.000Z" },
    purchases: [
      { id: 3, created_at: daysAgo(23.6), description: "Независимый осмотр", amount: -INSPECTION_PRICE },
      { id: 2, created_at: daysAgo(40.3), description: "Бонус за отзыв", amount: 150 },
      { id: 1, created_at: daysAgo(58.5), description: "Отчёт по VIN", amount: -REPORT_PRICE },
    ],
    reportedCars: used.slice(0, 4).map(({ id }) => id),
    pendingReport: used[3]?.id,
  };
}

/** The users of the product. Whoever signs in with an unknown number gets an account without a name. */
export function createAccounts(cars: readonly Car[]) {
  const rated = (financial_status: string) => ({ financial_status, expired_date: "2099-01-01T00:00:00.000Z" });
  const busiest = createBusyAccount(cars);
  const accounts: Account[] = [
    busiest,
    createAccount(502, "79000000002", identityPeople[0]),
    { ...createAccount(503, "79000000003", identityPeople[1]), isConfirmed: false },
    {
      ...createAccount(505, "79000000005", identityPeople[3]),
      rating: rated("low"),
      creditRequests: { pos: { ...askForLoan(cars.find(({ is_new }) => is_new)), status: "refused" } },
    },
    { ...createAccount(506, "79000000006", identityPeople[4]), rating: rated("no_consent") },
    { ...createAccount(507, "79000000007"), isOutdated: true },
  ];
  let lastId = 600;

  return {
    busiest,
    findById: (id: number | string) => accounts.find(({ user }) => user.id === Number(id)),
    findByPhone: (phone: string) => accounts.find(({ user }) => user.phone_number === phone),
    findByIdentity: (hash: string) => accounts.find(({ user }) => user.kavo_id_hash === hash),
    isHere: (account: Account) => accounts.includes(account),
    /** A new account takes its number over from the old one. */
    create(phone: string, names?: Partial<Account["user"]>): Account {
      for (const { user } of accounts) user.phone_number = user.phone_number === phone ? "" : user.phone_number;
      lastId += 1;
      const account = createAccount(lastId, phone, names);
      accounts.push(account);
      return account;
    },
    remove(account: Account) {
      accounts.splice(accounts.indexOf(account), 1);
    },
  };
}

export type Accounts = ReturnType<typeof createAccounts>;
