import { memo, useState } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { View as KitView } from "@/library/UI/View";
import { getDate, isSameDay } from "@/library/Utils/dates";
import { isEqualObject } from "@/library/Utils/objects";
import { AVATAR_RIGHT_MARGIN, AVATAR_WIDTH, HORIZONTAL_MARGIN_SCREEN } from "../constants";
import type { ChatViewMessage } from "../view";
import { Bubble } from "./Bubble";
import { ChatAvatar } from "./ChatAvatar";

interface MessageRowProps {
  message: ChatViewMessage;
  /** The older neighbour. */
  previous?: ChatViewMessage;
  /** The signed-in user; guests have no id. */
  userId?: string | number;
  isAuth: boolean;
  /** On the screen now. Only videos want to know. */
  isViewable: boolean;
  /** Grows into its place. Read only when the row is made. */
  isAnimated: boolean;
  onScrollToMsg(id: ChatViewMessage["_id"], seq?: number): void;
}

const PAUSE_MS = 300_000;

/** After a while, and after the other side, it is said again who writes and when. */
function startsAnew({ message, previous, userId }: MessageRowProps): boolean {
  const isOwn = (one?: ChatViewMessage) => one !== undefined && String(one.user._id) === String(userId);
  if (!message.createdAt || !previous?.createdAt || isOwn(message) !== isOwn(previous)) return true;
  return message.createdAt - previous.createdAt >= PAUSE_MS;
}

/** A message with what stands beside and above it. Drawn again only when something that it shows has changed. */
export const MessageRow = memo(
  (props: MessageRowProps) => {
    const { message, previous, userId, isAuth } = props;
    const styles = useStyles(createStyles);
    const [isAnimated] = useState(props.isAnimated);
    const isCurrentUser = String(message.user._id) === String(userId);
    const hasHeader = isAuth && !message.isSystem && startsAnew(props);
    const isNewDay = !isSameDay(message.createdAt, previous?.createdAt);
    const isNewAuthor = String(message.user._id) !== String(previous?.user._id);

    if (message.isSystem && !isNewDay) return null;
    const row = (
      <View style={[styles.row, (hasHeader || isNewAuthor) && styles.first]}>
        {isNewDay && <Text style={styles.day}>{getDate(message.createdAt, "dddd, D MMMM")}</Text>}
        <View style={[styles.line, isCurrentUser && styles.own]}>
          {isCurrentUser || message.isSystem ? null : isNewAuthor ? (
            <ChatAvatar user={message.user} isLower={hasHeader} />
          ) : (
            <View style={styles.noAvatar} />
          )}
          <Bubble
            message={message}
            isCurrentUser={isCurrentUser}
            hasHeader={hasHeader}
            isViewable={props.isViewable}
            onScrollToMsg={props.onScrollToMsg}
          />
        </View>
      </View>
    );
    if (!isAnimated) return row;
    return (
      <KitView collaps isShow isDidMountAnimated duration={GROW_MS}>
        <KitView late isShow delay={GROW_MS} duration={60}>
          {row}
        </KitView>
      </KitView>
    );
  },
  (before, now) =>
    before.userId === now.userId &&
    before.isAuth === now.isAuth &&
    before.isViewable === now.isViewable &&
    before.onScrollToMsg === now.onScrollToMsg &&
    before.previous?.createdAt === now.previous?.createdAt &&
    before.previous?.user._id === now.previous?.user._id &&
    isEqualObject(before.message, now.message),
);

const GROW_MS = 200;

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  row: { paddingTop: indent.xs },
  /** Of one author's messages. */
  first: { paddingTop: indent.l },
  day: {
    marginBottom: indent.s,
    textAlign: "center",
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.semibold,
    color: color.TERTIARY_TEXT,
  },
  line: { flexDirection: "row", paddingHorizontal: HORIZONTAL_MARGIN_SCREEN },
  own: { justifyContent: "flex-end" },
  /** Keeps the bubbles of one author in line. */
  noAvatar: { width: AVATAR_WIDTH + AVATAR_RIGHT_MARGIN },
})) satisfies StyleFactory;
