import { getApplicationIconAsync } from "expo-intent-launcher";

/** Whether an Android has this app. Its name must stand in `queries` of the manifest. */
export const isPackageInstalled = (name: string): Promise<boolean> =>
  getApplicationIconAsync(name).then(
    () => true,
    () => false,
  );
