import type { ReactNode } from "react";
import { View } from "react-native";
import { useBarBelow } from "./useBottomInset";

/** What ends a list, with room to scroll its last row out from under the system's bar. */
export function ListEnd({ children }: { children?: ReactNode }) {
  const bar = useBarBelow();
  return (
    <>
      {children}
      {bar > 0 ? <View style={{ height: bar }} /> : null}
    </>
  );
}
