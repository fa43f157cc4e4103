import { View } from "react-native";
import { CHAT_WIDGET_TYPE } from "@/library/constants/chat";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { VideoView } from "@/library/UI/VideoView";
import type { ChatViewMessage, MessageWidget, WidgetOf } from "../../view";
import { MessageButton } from "./MessageButton";
import { Picture } from "./Picture";

export interface ReplyProps {
  /** The quoted message. */
  reply: ChatViewMessage;
  /** The message that quotes it is the user's own. */
  isCurrentUser: boolean;
  onScrollToMsg(id: ChatViewMessage["_id"], seq?: number): void;
}

interface Summary {
  text: string;
  picture?: string;
  /** Its first picture is shown. */
  video?: string;
  /** On as many lines as it takes. */
  isWhole?: boolean;
}

function ofFiles({ videoList, imgList, docList, anyFileList }: WidgetOf<"FILE">): Summary {
  if (videoList.length > 0) return { text: "Видео", video: videoList[0].uri };
  if (imgList.length > 0) return { text: "Фотография", picture: imgList[0].uri };
  if (docList.length > 0) return { text: docList[0].properties.name || "Документ" };
  return { text: anyFileList[0]?.properties.name || "Файл", isWhole: true };
}

function summaryOf(text: string, widget?: MessageWidget): Summary {
  switch (widget?.type) {
    case CHAT_WIDGET_TYPE.CAR_LINK:
      return { text: widget.name.trim() || "Ссылка на машину", picture: widget.photo };
    case CHAT_WIDGET_TYPE.FILE:
      return ofFiles(widget);
    case CHAT_WIDGET_TYPE.KAVOID_AUTH_BUTTON:
      return { text: "Авторизация" };
    case CHAT_WIDGET_TYPE.BTN_LINKS:
      return { text: widget.title || "Кнопка" };
    default:
      return { text };
  }
}

/** The message that another one answers, in short. A press leads to it. */
export function Reply({ reply, isCurrentUser, onScrollToMsg }: ReplyProps) {
  const styles = useStyles(createStyles);
  const { _id, seq, user, text, widget } = reply;
  const summary = summaryOf(text, widget);
  const ink = isCurrentUser && styles.white;
  return (
    <MessageButton style={[styles.quote, isCurrentUser && styles.sentQuote]} onAction={() => onScrollToMsg(_id, seq)}>
      {summary.picture ? <Picture uri={summary.picture} style={styles.picture} /> : null}
      {summary.video ? (
        <VideoView paused volume={0} source={{ uri: summary.video }} resizeMode="cover" style={styles.picture} />
      ) : null}
      <View style={styles.words}>
        <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.name, ink]}>
          {user.name}
        </Text>
        <Text numberOfLines={summary.isWhole ? undefined : 1} ellipsizeMode="tail" style={[styles.summary, ink]}>
          {summary.text}
        </Text>
      </View>
    </MessageButton>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  quote: {
    flexDirection: "row",
    alignItems: "center",
    margin: indent.s,
    marginBottom: indent.xs,
    paddingLeft: indent.s,
    borderLeftWidth: 2,
    borderColor: color.MAIN,
  },
  sentQuote: { borderColor: color.WHITE },
  picture: { width: 36, height: 36, marginRight: indent.s, borderRadius: borderRadius.xs, overflow: "hidden" },
  words: { flexShrink: 1 },
  name: { fontSize: fontSize.s, lineHeight: lineHeight.s, fontWeight: fontWeight.semibold, color: color.MAIN },
  summary: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.TEXT },
  white: { color: color.WHITE },
})) satisfies StyleFactory;
