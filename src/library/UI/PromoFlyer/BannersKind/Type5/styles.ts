import type { StyleFactory } from "@/library/theme";
import { lowCard } from "../../styles";

export const type5Styles = ((theme) => {
  const { indent } = theme.simple;
  const { card, adsTag } = lowCard(theme);
  return {
    card: { ...card, alignItems: "center" },
    adsTag,
    picture: { width: 40, height: 40, marginRight: indent.l },
    arrow: { width: 24, height: 24, marginLeft: indent.s, marginRight: indent.l },
    close: { position: "absolute", top: 0, right: indent.l, padding: indent.xs },
  };
}) satisfies StyleFactory;
