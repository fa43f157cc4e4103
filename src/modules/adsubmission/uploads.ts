import { useSyncExternalStore } from "react";
import { appWindow } from "@/platform/appWindow";
import { createListeners } from "@/platform/listeners";
import { perUser } from "@/store/memory";

/** What becomes of files on their way to the server, by their address on this device: how far they are, up to 1. */
type Uploads = Readonly<Record<string, number | "failed" | undefined>>;

const memory = perUser((): { uploads: Uploads } => ({ uploads: {} }));
const changes = createListeners<void>();

export const getUploads = (): Uploads => memory().uploads;
export const useUploads = (): Uploads => useSyncExternalStore(changes.add, getUploads, getUploads);

appWindow.askBeforeClose(() => Object.values(getUploads()).some((state) => typeof state === "number"));

/** Nothing once it has arrived, or is to be tried again. */
export function noteUpload(uri: string, state?: Uploads[string]): void {
  memory().uploads = { ...getUploads(), [uri]: state };
  changes.emit();
}
