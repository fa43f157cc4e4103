import { log } from "@/library/log";
import { backendApp } from "@/platform/backendApp";
import { productSettings } from "@/platform/productSettings";
import { Platform } from "@/services/Platform";
import { getMethods } from "@/store/methods";
import type { AppStore } from "@/store/types";
import { Messaging } from "./Messaging";

type Options = Record<string, string | boolean>;

/** The settings of the project in the build: keys common to all builds of a system, and those of each build type. */
interface ProjectApp {
  apiKey?: string;
  databaseURL?: string;
  storageBucket?: string;
  messagingSenderId?: string;
  projectId?: string;
  build?: Partial<Record<"prod" | "autotest" | "dev" | "stage", { clientId: string; appId: string }>>;
}

async function makeOptions(): Promise<Options> {
  const project: { ios?: ProjectApp; android?: ProjectApp } = JSON.parse(productSettings.backendProject);
  const { build = {}, ...common } = Platform.selectPlatformType<ProjectApp>({
    ios: () => ({ ...project.ios, persistence: true }),
    android: () => ({
      ...project.android,
      persistence: true,
      errorOnMissingPlayServices: false,
      promptOnMissingPlayServices: false,
    }),
    default: () => ({}),
  });
  const own = Platform.selectBuildType({
    staging: () => build.stage,
    debug: () => build.dev,
    autotesting: () => build.autotest,
    prod: () => build.prod,
    default: () => undefined,
  });
  return { ...common, ...own };
}

const RETRY_MS = 1000;

/** Keeps the app of the push service's backend, and the one instance of `Messaging`. */
export class FirebaseService {
  private static service: FirebaseService | undefined;

  static instance(): FirebaseService {
    FirebaseService.service ??= new FirebaseService();
    return FirebaseService.service;
  }

  /** Whether the backend's app exists. */
  active = false;
  readonly methods = getMethods();
  private pushMessages: Messaging | undefined;

  context(): this {
    return this;
  }

  get messaging(): Messaging {
    if (!this.pushMessages) throw new Error("FirebaseService is not init");
    return this.pushMessages;
  }

  async init(store: AppStore): Promise<void> {
    this.pushMessages = new Messaging({ active: this.active, store, methods: this.methods });
    await this.initFirebase();
    log("@firebase", "init");
  }

  /** Tries until it works, but only the first try is waited for. */
  async initFirebase(): Promise<void> {
    log("@firebase", "initFirebase step");
    try {
      if (backendApp.list().length === 0) await backendApp.create(await makeOptions(), "Velora");
      this.active = true;
      log("@firebase", "initFirebase");
    } catch (error) {
      this.errorEvent("initFirebase", error);
      setTimeout(() => this.initFirebase(), RETRY_MS);
    }
  }

  start(): void {
    log("@firebase", "start", this.active);
    if (this.active) this.messaging.start();
    else setTimeout(() => this.start(), RETRY_MS);
  }

  errorEvent(place: string, error: unknown): void {
    log("@firebase", `Error in ${place}: ${error}`);
  }
}

export const Firebase = FirebaseService.instance();
