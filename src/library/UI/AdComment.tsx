/*
 * Shows the moderators' remarks on an ad in a tinted box: the general message first, then a
 * bulleted line for every entry of `review_data`. The entries are turned into an array whose `id`
 * serves as the key and tells the photos from the other fields.
 */
import type { StyleProp, ViewStyle } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { objectToArray } from "@/library/Utils/objects";
import { Text } from "./Text";
import { View } from "./View";

export interface AdReviewEntry {
  message?: string | null;
}

/** The moderators' comments on an ad: on the whole, and by field. */
export interface AdReview {
  message?: string | null;
  /**
   * The entry `images` is shown as a fixed sentence, whatever its message; for the others a null
   * message counts as empty.
   */
  review_data?: Record<string, AdReviewEntry> | null;
}

interface AdCommentProps {
  adInfo?: AdReview;
  messageContainerStyle?: StyleProp<ViewStyle>;
}

/**
 * Stands in for an undefined `adInfo`, so the box is drawn even then, without remarks. Null is not
 * covered by the default.
 */
const NOTHING: AdReview = {};

/** The entry for photos holds comments per photo and none of its own. */
const noteOf = ({ id, message }: AdReviewEntry & { id: string }) =>
  id === "images" ? I.text("Есть проблемы с фото") : (message ?? "").trim();

export function AdComment({ adInfo = NOTHING, messageContainerStyle }: AdCommentProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.box, messageContainerStyle]}>
      <Text i18n style={styles.text}>
        {adInfo.message}
      </Text>
      {objectToArray(adInfo.review_data).map((entry) => (
        <Text key={entry.id} style={styles.text}>
          {`• ${noteOf(entry)}`}
        </Text>
      ))}
    </View>
  );
}

const createStyles = (({ color, simple: { indent, borderRadius, fontSize, lineHeight } }) => ({
  box: {
    marginTop: indent.l,
    paddingHorizontal: indent.l,
    paddingVertical: indent.m,
    borderRadius: borderRadius.xs,
    backgroundColor: "#ffe6e9",
  },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.CORAL_RED },
})) satisfies StyleFactory;
