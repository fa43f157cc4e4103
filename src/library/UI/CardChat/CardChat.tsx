import { memo } from "react";
import { images, useStyles } from "@/library/theme";
import { Badge } from "../Badge";
import { Button } from "../Button";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import { AvatarDimmerBadge } from "./AvatarDimmerBadge";
import { cardStyles } from "./styles";
import { Typing } from "./Typing";

export const AvatarBadgeType = { None: "none", Unpublished: "unpublished" } as const;

export interface CardChatProps<Id = string | number> {
  id: Id;
  context_type?: string;
  loginType?: string;
  onAction(chat: { id: Id; context_type?: string; loginType?: string }): void;
  avatar?: { uri?: string } | null;
  avatarBadge?: { type: (typeof AvatarBadgeType)[keyof typeof AvatarBadgeType] };
  name?: string;
  /** Date of the last message, ready to show. */
  data?: string;
  price?: string;
  lastMessage?: string;
  isTyping?: boolean;
  nameTypingUser?: string;
  /** Unread messages. */
  newCount?: number;
  is_pinned?: boolean;
  /** No line under the row. */
  isLast?: boolean;
  /** For automated tests. */
  accessibilityLabel?: string;
}

const oneLine = { numberOfLines: 1, ellipsizeMode: "tail" } as const;

/** One chat in the list of chats. */
export const CardChat = memo((props: CardChatProps) => {
  const { id, context_type, loginType, onAction, avatar, avatarBadge, price, isTyping, newCount } = props;
  const styles = useStyles(cardStyles);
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
