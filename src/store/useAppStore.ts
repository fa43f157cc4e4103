import { useStore } from "react-redux";
import type { AppStore } from "./types";

/** For what reads or follows the store beside drawing: what is drawn comes by `useSelector`. */
export const useAppStore = () => useStore() as AppStore;
