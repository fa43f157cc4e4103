import { CHAT_CARD_HEIGHT } from "@/library/constants/chat";
import type { StyleFactory } from "@/library/theme";

const AVATAR = 60;

export const cardStyles = (({
  color,
  view,
  simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight },
}) => {
  const small = { fontSize: fontSize.medium, lineHeight: lineHeight.m, color: color.TERTIARY_TEXT };
  const mark = { position: "absolute", right: 0, top: 14 } as const;
  // What is too long ends before the counter.
  const besideCounter = { marginRight: 64 };
  return {
    press: { paddingHorizontal: indent.l, backgroundColor: color.BACKGROUND_CONTRAST },
    row: { flexDirection: "row", height: CHAT_CARD_HEIGHT, paddingTop: indent.l },
    line: { borderBottomWidth: border.normal, borderBottomColor: color.BORDER_CHAT_CARD },
    avatar: {
      width: AVATAR,
      height: AVATAR,
      marginRight: indent.l,
      borderRadius: borderRadius.xs,
      backgroundColor: color.IMAGE_DUMMY,
      overflow: "hidden",
    },
    picture: view.filledPicture,
    column: { flex: 1 },
    top: { flexDirection: "row", alignItems: "center" },
    name: { flex: 1, marginRight: indent.m, fontSize: 17, fontWeight: fontWeight.semibold, color: color.TEXT },
    date: small,
    texts: { flex: 1 },
    price: {
      ...besideCounter,
      marginTop: indent.xs,
      fontSize: fontSize.medium,
      fontWeight: fontWeight.semibold,
      color: color.TEXT,
    },
    message: { ...small, ...besideCounter },
    pin: { ...mark, width: 20, height: 20 },
    counter: mark,
    badge: { height: 20, minWidth: 20, borderRadius: 10, paddingHorizontal: indent.xxs },
  };
}) satisfies StyleFactory;
