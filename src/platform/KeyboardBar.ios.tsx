import type { ReactNode } from "react";
import { InputAccessoryView } from "react-native";

export const KeyboardBar = ({ id, children }: { id: string; children: ReactNode }) => (
  <InputAccessoryView nativeID={id}>{children}</InputAccessoryView>
);
