import { StatusBar } from "expo-status-bar";
import type { StatusBarOptions } from "./types";

export const SystemBars = ({ statusBar: { style = "dark", visible = true } }: { statusBar: StatusBarOptions }) => (
  <StatusBar style={style} hidden={!visible} animated />
);
