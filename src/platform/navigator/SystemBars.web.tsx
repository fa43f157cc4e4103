import { useEffect } from "react";
import type { StatusBarOptions } from "./types";

const DARK = "#000000";
const LIGHT = "#ffffff";

/** The browser picks the content of its own bar by the bar's colour: light content needs a dark bar. */
export function SystemBars({ statusBar: { style } }: { statusBar: StatusBarOptions }) {
  useEffect(() => {
    document.querySelector("meta[name=theme-color]")?.setAttribute("content", style === "light" ? DARK : LIGHT);
  }, [style]);
  return null;
}
