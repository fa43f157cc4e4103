import type { StyleFactory } from "@/library/theme";
import { SEARCH_BAR_HEIGHT } from "./types";

export const homeStyles = (({ color, simple: { indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  logo: { width: 148, height: 24 },
  bell: { width: 24, height: 24 },
  content: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  end: { paddingBottom: indent.l },
  stories: { marginBottom: indent.s },
  /** Keeps the bar's place while it is away. */
  bar: { height: SEARCH_BAR_HEIGHT },
})) satisfies StyleFactory;
