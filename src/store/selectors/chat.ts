import type { RootState } from "../types";
import { slIsAuth } from "./user";

/** Whether a user waits for the live channel; guests have none. */
export const slConnectSocket = (state: RootState): boolean => slIsAuth(state) && state.app.isLoaderConnectSocket;
