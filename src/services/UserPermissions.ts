import { RestV2 } from "@/api";
import { log } from "@/library/log";
import { toCamelcaseKeysData } from "@/library/Utils/objects";
import { ClientTokenType, SecureStorage } from "@/services/SecureStorage";

/** What the app asks about: which parts of his name the user may set himself. */
export const UserPermission = {
  usersFamilyNameSelfSet: "users.family_name.self.set",
  usersGivenNameSelfSet: "users.given_name.self.set",
  usersMiddleNameSelfSet: "users.middle_name.self.set",
} as const;

/** By the name of the action as the server writes it. */
type Answers = Record<string, boolean>;

interface Policy {
  fetchPolicy: "cache" | "no-cache";
  cachePolicy: "cache" | "no-cache";
}

const toName = (action: string): string => Object.keys(toCamelcaseKeysData({ [action]: true }))[0];

/** Asks the server what the signed-in user may do. */
class UserPermissionsService {
  cache: Answers = {};

  constructor() {
    // The rights belong to one user: with another token comes another user, or none.
    SecureStorage.subscribeToStorage({
      storageKey: ClientTokenType.Permanent,
      callback: () => {
        this.cache = {};
      },
    });
  }

  init(): void {
    log("@userPermissions", "init", this);
  }

  start(): void {
    log("@userPermissions", "start");
  }

  /** By the names of `UserPermission`. An action that the server says nothing of is missing. */
  async can(
    actions: readonly string[],
    { fetchPolicy, cachePolicy }: Policy = { fetchPolicy: "no-cache", cachePolicy: "no-cache" },
  ): Promise<Answers> {
    log("@userPermissions", "can", actions);
    const { cache } = this;
    const answers =
      fetchPolicy === "cache" && this.hasAllPermissionsInCache(actions)
        ? this.getEntriesFromCache(actions)
        : await this.fetchPermissions(actions);
    // An answer that outlasted its user is not the next one's.
    if (cachePolicy === "cache" && cache === this.cache) this.cacheEntries(answers);
    return Object.fromEntries(Object.entries(answers).map(([action, isAllowed]) => [toName(action), isAllowed]));
  }

  async fetchPermissions(actions: readonly string[]): Promise<Answers> {
    log("@userPermissions", "fetchPermissions", actions);
    const found = await RestV2.request("multipleCheckAccess", {
      tokens: [ClientTokenType.JWT],
      data: { checkActions: actions.map((action) => ({ action })) },
    });
    return Object.fromEntries(
      actions.flatMap((action) => {
        const answer = found[toName(action)];
        return answer ? [[action, answer.allow === true]] : [];
      }),
    );
  }

  hasAllPermissionsInCache(actions: readonly string[]): boolean {
    log("@userPermissions", "hasAllPermissionsInCache");
    return Object.keys(this.getEntriesFromCache(actions)).length === actions.length;
  }

  /** Only what is allowed: a refusal may have been lifted since, so it is requested again. */
  getEntriesFromCache(actions: readonly string[]): Answers {
    log("@userPermissions", "getPermissionsFromCache");
    return Object.fromEntries(actions.filter((action) => this.cache[action]).map((action) => [action, true]));
  }

  cacheEntries(answers: Answers): void {
    log("@userPermissions", "cachePermissions");
    Object.assign(this.cache, answers);
  }
}

export const UserPermissions = new UserPermissionsService();
