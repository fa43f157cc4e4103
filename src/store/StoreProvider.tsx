import type { ReactNode } from "react";
import { Provider } from "react-redux";
import type { Store } from "redux";
import type { AppStore, RootState } from "./types";

interface StoreProviderProps {
  store: AppStore;
  children: ReactNode;
}

/** Provides the store to the components below. */
export function StoreProvider({ store, children }: StoreProviderProps) {
  // The library's type asks for a whole Redux store; it uses only the members that `AppStore` names.
  return <Provider store={store as Store<RootState>}>{children}</Provider>;
}
