import { useState } from "react";
import { Pressable, View } from "react-native";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { HyperLink } from "@/library/UI/HyperLink";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View as KitView } from "@/library/UI/View";
import { getDate } from "@/library/Utils/dates";
import { spellOut } from "@/services/Deeplink";
import { useActions } from "@/store/useActions";
import { BUBBLE_PADDING, HORIZONTAL_PADDING, useSizes } from "../constants";
import type { ChatViewMessage } from "../view";
import { HEADER_HEIGHT } from "./ChatAvatar";
import { useMessageMenu } from "./useMessageMenu";
import { LongPress, Reply, Widget } from "./widgets";

interface BubbleProps {
  message: ChatViewMessage;
  isCurrentUser: boolean;
  /** Says above the bubble who wrote and when. */
  hasHeader: boolean;
  isViewable: boolean;
  onScrollToMsg(id: ChatViewMessage["_id"], seq?: number): void;
}

const LONGEST_ADDRESS = 33;

function shortAddress(address: string): string {
  // A name before an "@" is no host, and may look like one.
  const [host = "", ...path] = address.replace(/^https?:\/\/([^\\/?#]*@)?/, "").split(/(?=[/?#])/);
  const shown = spellOut(host);
  const rest = shown + path.join("");
  // The end of a host's name tells whose it is.
  return rest.length > Math.max(LONGEST_ADDRESS, shown.length)
    ? `${rest.slice(0, Math.max(LONGEST_ADDRESS - 3, shown.length))}...`
    : rest;
}

/** What was said, in its frame. */
export function Bubble({ message, isCurrentUser, hasHeader, isViewable, onScrollToMsg }: BubbleProps) {
  const styles = useStyles(createStyles);
  const colors = useThemeColors();
  const sizes = useSizes();
  const { chat } = useActions();
  const openMenu = useMessageMenu(message, isCurrentUser);
  const { widget, reply, isSystem, isErrorSend, isHideText } = message;
  const text = message.text.trim();
  if (!text && !widget) return null;

  // A question is answered below the messages.
  const hasWidget = widget && isHideText === undefined;
  const corner = isCurrentUser ? styles.ownCorner : styles.otherCorner;
  const content = (
    <LongPress value={openMenu}>
      {reply && <Reply reply={reply} isCurrentUser={isCurrentUser} onScrollToMsg={onScrollToMsg} />}
      {text ? (
        <HyperLink
          text={text}
          linkText={shortAddress}
          onPress={(url) => void chat.onOpenDeepLink({ uri: [{ url }] })}
          accessibilityLabel="chat_message"
          style={[styles.text, hasWidget && styles.aboveWidget, isCurrentUser && styles.ownText]}
        />
      ) : null}
      {widget && <Widget message={message} isCurrentUser={isCurrentUser} isViewable={isViewable} />}
    </LongPress>
  );
  return (
    <Pressable accessible={false} focusable={false} onLongPress={openMenu} style={isCurrentUser && styles.own}>
      {hasHeader && <Title message={message} isCurrentUser={isCurrentUser} />}
      {isSystem ? (
        content
      ) : (
        <View style={[styles.frame, { maxWidth: sizes.message }, isCurrentUser && styles.ownFrame, corner]}>
          <View style={[styles.content, corner]}>{content}</View>
        </View>
      )}
      {isErrorSend && (
        <KitView late isShow>
          <Button aria-label="Сообщение не отправлено" accessibilityLabel="chat_message_error" onAction={openMenu}>
            <Image source={images.IC_ALERT} color={colors.NOTIFY} style={styles.alert} />
          </Button>
        </KitView>
      )}
    </Pressable>
  );
}

function Title({ message, isCurrentUser }: Pick<BubbleProps, "message" | "isCurrentUser">) {
  const styles = useStyles(createStyles);
  const { name } = message.user;
  const time = getDate(message.createdAt, "HH:mm");
  return (
    <View style={styles.title}>
      {isCurrentUser && <Delivery message={message} />}
      <Text numberOfLines={1} style={styles.words}>
        {isCurrentUser || !name ? time : `${name} · ${time}`}
      </Text>
    </View>
  );
}

/** One check while the message is on its way, two once it has arrived; they turn green when it is read. */
function Delivery({ message: { isRead, isNotSend, isErrorSend } }: Pick<BubbleProps, "message">) {
  const styles = useStyles(createStyles);
  const { GREEN, BLUE_GRAY } = useThemeColors();
  const label = isErrorSend ? "Не отправлено" : isRead ? "Прочитано" : isNotSend ? "Отправляется" : "Отправлено";
  // Only the check that comes while one looks fades in: those of older messages are there when one scrolls to them.
  const [isWatched] = useState(isNotSend);
  const check = <Image source={images.IC_OK} color={isRead ? GREEN : BLUE_GRAY} style={styles.check} />;
  return (
    <View accessible role="img" aria-label={label} style={styles.checks}>
      {check}
      {!isNotSend && (
        <View style={styles.second}>
          {isWatched ? (
            <KitView late isShow>
              {check}
            </KitView>
          ) : (
            check
          )}
        </View>
      )}
    </View>
  );
}

const RADIUS = 16;

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  own: { alignItems: "flex-end" },
  title: { flexDirection: "row", alignItems: "center", height: HEADER_HEIGHT },
  words: { flexShrink: 1, fontSize: 12, lineHeight: lineHeight.xs, color: color.TERTIARY_TEXT },
  frame: {
    alignSelf: "flex-start",
    padding: BUBBLE_PADDING,
    borderRadius: RADIUS,
    backgroundColor: color.BACKGROUND,
  },
  ownFrame: { alignSelf: "flex-end", backgroundColor: color.MAIN },
  otherCorner: { borderTopLeftRadius: 0 },
  ownCorner: { borderTopRightRadius: 0 },
  content: { borderRadius: RADIUS - BUBBLE_PADDING, overflow: "hidden" },
  text: {
    paddingHorizontal: HORIZONTAL_PADDING - BUBBLE_PADDING,
    paddingVertical: indent.s - BUBBLE_PADDING,
    fontSize: fontSize.normal,
    lineHeight: lineHeight.l,
  },
  aboveWidget: { paddingBottom: indent.s },
  ownText: { color: color.WHITE },
  checks: { flexDirection: "row", marginRight: indent.xs },
  check: { width: 12, height: 12 },
  second: { marginLeft: -6 },
  alert: { width: 24, height: 24, marginTop: indent.xs },
})) satisfies StyleFactory;
