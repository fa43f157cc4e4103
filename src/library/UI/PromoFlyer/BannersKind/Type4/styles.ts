import type { StyleFactory } from "@/library/theme";
import { FLYER_HEIGHT, lowCard } from "../../styles";

export const type4Styles = ((theme) => {
  const { indent } = theme.simple;
  return {
    ...lowCard(theme),
    // However wide it is, the texts keep some room.
    picture: { height: FLYER_HEIGHT, maxWidth: "70%", marginLeft: indent.s },
    close: { position: "absolute", top: 0, right: 0, padding: indent.xs },
  };
}) satisfies StyleFactory;
