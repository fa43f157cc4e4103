import { productSettings } from "@/platform/productSettings";
import { Platform } from "@/services/Platform";

type Options = Record<string, string | boolean>;

/** What the build is told of the project: keys common to all builds of a system, and those of each build type. */
interface ProjectApp {
  apiKey?: string;
  databaseURL?: string;
  storageBucket?: string;
  messagingSenderId?: string;
  projectId?: string;
  build?: Partial<Record<"prod" | "autotest" | "dev" | "stage", { clientId: string; appId: string }>>;
}

export async function makeOptions(): Promise<Options> {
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
