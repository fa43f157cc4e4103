import { View } from "react-native";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { DOWNWARDS, LinearGradient } from "@/library/UI/LinearGradient";
import { Text } from "@/library/UI/Text";
import { AVATAR_RIGHT_MARGIN, AVATAR_WIDTH } from "../constants";
import type { ChatViewMessage } from "../view";

interface ChatAvatarProps {
  user: ChatViewMessage["user"];
  /** Stands beside the bubble, below the line that names the author. */
  isLower: boolean;
}

const { MAIN_GRADIENT_START, MAIN_GRADIENT_END, ...colors } = Theme.getColors();
const GREENS = [MAIN_GRADIENT_START, MAIN_GRADIENT_END];

const ACTIVITIES = new Map([
  ["online", colors.CHAT_INDICATOR_ONLINE],
  ["offline", colors.CHAT_INDICATOR_OFFLINE],
  ["idle", colors.CHAT_INDICATOR_IDLE],
]);

/** Who wrote: his picture over the first letter of his name, and whether he is there. */
export function ChatAvatar({ user: { name, avatar, activity = "" }, isLower }: ChatAvatarProps) {
  const styles = useStyles(createStyles);
  const backgroundColor = ACTIVITIES.get(activity);
  return (
    <View style={isLower && styles.lower}>
      <View aria-hidden style={styles.circle}>
        <LinearGradient colors={GREENS} {...DOWNWARDS} style={styles.fill} />
        <Text style={styles.letter}>{name?.charAt(0)}</Text>
        {avatar ? (
          <Image isFast source={typeof avatar === "number" ? avatar : { uri: avatar }} style={styles.fill} />
        ) : null}
      </View>
      {backgroundColor && <View style={[styles.dot, { backgroundColor }]} />}
    </View>
  );
}

/** What the line above a bubble takes. */
export const HEADER_HEIGHT = 20;
const DOT = 12;

const createStyles = (({ color, view, simple: { fontSize, fontWeight } }) => ({
  lower: { marginTop: HEADER_HEIGHT },
  circle: {
    width: AVATAR_WIDTH,
    height: AVATAR_WIDTH,
    marginRight: AVATAR_RIGHT_MARGIN,
    borderRadius: AVATAR_WIDTH / 2,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
  },
  fill: view.filledPicture,
  letter: { fontSize: fontSize.l, fontWeight: fontWeight.semibold, color: color.WHITE },
  dot: {
    position: "absolute",
    left: AVATAR_WIDTH - DOT,
    top: AVATAR_WIDTH - DOT,
    width: DOT,
    height: DOT,
    borderRadius: DOT / 2,
    borderWidth: 2,
    borderColor: color.CHAT_INDICATOR_BORDER,
  },
})) satisfies StyleFactory;
