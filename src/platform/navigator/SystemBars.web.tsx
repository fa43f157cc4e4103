import type { StatusBarOptions } from "./types";

/** The browser colours its own bar after the page: light content asks for a dark bar. */
export const SystemBars = ({ statusBar: { style } }: { statusBar: StatusBarOptions }) => (
  <meta name="theme-color" content={style === "light" ? "#000000" : "#ffffff"} />
);
