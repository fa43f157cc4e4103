import { BlurView } from "expo-blur";
import { memo, useEffect, useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { CHAT_CARD_HEIGHT } from "@/library/constants/chat";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { Badge } from "./Badge";
import { Button } from "./Button";
import { Image } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

export const AvatarBadgeType = { None: "none", Unpublished: "unpublished" } as const;

export interface CardChatProps<Id = string | number> {
  id: Id;
  context_type?: string;
  loginType?: string;
  onAction(chat: { id: Id; context_type?: string; loginType?: string }): void;
  avatar?: { uri?: string } | null;
  avatarBadge?: { type: (typeof AvatarBadgeType)[keyof typeof AvatarBadgeType] };
  name?: string;
  /** Formatted date of the last message. */
  data?: string;
  price?: string;
  lastMessage?: string;
  isTyping?: boolean;
  nameTypingUser?: string;
  /** Unread messages. */
  newCount?: number;
  is_pinned?: boolean;
  /** Without the line under the row. */
  isLast?: boolean;
  /** For automated tests. */
  accessibilityLabel?: string;
}

const oneLine = { numberOfLines: 1, ellipsizeMode: "tail" } as const;

/** One chat in the list of chats. */
export const CardChat = memo((props: CardChatProps) => {
  const { id, context_type, loginType, onAction, avatar, avatarBadge, price, isTyping, newCount } = props;
  const styles = useStyles(createStyles);
  return (
    <Button
      activeOpacity={1}
      accessibilityLabel={props.accessibilityLabel}
      style={styles.press}
      onAction={() => onAction({ id, context_type, loginType })}
    >
      <View style={[styles.row, !props.isLast && styles.line]}>
        <View style={styles.avatar}>
          <Image isFast source={avatar?.uri ? avatar : images.IC_CHAT_AVATAR} style={styles.picture} />
          {avatarBadge?.type === AvatarBadgeType.Unpublished && (
            <AvatarDimmerBadge label="Снято с продажи" blurBackground />
          )}
        </View>
        <View style={styles.column}>
          <View style={styles.top}>
            <Text {...oneLine} style={styles.name}>
              {props.name}
            </Text>
            <Text style={styles.date}>{props.data}</Text>
          </View>
          <View style={styles.texts}>
            {price ? (
              <Text {...oneLine} style={styles.price}>
                {price}
              </Text>
            ) : null}
            <Text {...oneLine} style={styles.message}>
              {isTyping ? <Typing name={props.nameTypingUser} /> : props.lastMessage}
            </Text>
            {props.is_pinned && <Image source={images.IC_PINNED} resizeMode="contain" style={styles.pin} />}
            <View style={styles.counter}>
              <Badge newCount={newCount} style={styles.badge} />
            </View>
          </View>
        </View>
      </View>
    </Button>
  );
});

interface AvatarDimmerBadgeProps {
  /** In Russian; translated on render. */
  label?: string;
  /** Only on iOS. */
  blurBackground?: boolean;
  backgroundStyle?: StyleProp<ViewStyle>;
}

/** Darkens an avatar under a short label. */
export function AvatarDimmerBadge({ label, blurBackground, backgroundStyle }: AvatarDimmerBadgeProps) {
  const styles = useStyles(createBadgeStyles);
  return (
    <View style={styles.box}>
      {blurBackground && Platform.PlatformType.isIos && <BlurView intensity={1} style={styles.fill} />}
      <View style={[styles.fill, styles.dark, backgroundStyle]} />
      <Text i18n style={styles.label}>
        {label}
      </Text>
    </View>
  );
}

const STEP_MS = 600;
const STEPS = 4;

/** Who is typing, with animated dots. */
function Typing({ name }: { name?: string }) {
  const [step, setStep] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setStep((last) => (last + 1) % STEPS), STEP_MS);
    return () => clearInterval(timer);
  }, []);
  return `${name ? `${name} ` : ""}печатает${".".repeat(step)}`;
}

const AVATAR = 60;

const createStyles = (({ color, view, simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight } }) => {
  const small = { fontSize: fontSize.medium, lineHeight: lineHeight.m, color: color.TERTIARY_TEXT };
  const mark = { position: "absolute", right: 0, top: 14 } as const;
  // Long texts end before the counter.
  const besideCounter = { marginRight: 36 };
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

const createBadgeStyles = (({ color, macro, simple: { fontFamily, fontSize, indent, lineHeight } }) => ({
  box: { position: "absolute", top: 0, left: 0, width: 60, height: 60, justifyContent: "center" },
  fill: macro.absoluteFillObject,
  dark: { backgroundColor: color.BLACK, opacity: 0.7 },
  label: {
    margin: indent.xs,
    fontFamily: fontFamily.RUVudoZezeZezizive,
    fontSize: fontSize.xs,
    lineHeight: lineHeight.xs,
    textAlign: "center",
    color: color.WHITE,
  },
})) satisfies StyleFactory;
