import { useState } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { NotifyView } from "@/library/UI/NotifyView";
import { Text } from "@/library/UI/Text";

interface DescriptionProps {
  description: string;
  /** What the moderator says of it. */
  comment?: { message?: string | null };
}

const LINE = 24;
const LINES = 8;

/** What the seller says of the car. A long text is cut at first. */
export function Description({ description, comment }: DescriptionProps) {
  const styles = useStyles(createStyles);
  const [isLong, setLong] = useState(false);
  const [isExpanded, setExpanded] = useState(false);
  return (
    <View style={styles.block}>
      <Text i18n heading={2} style={styles.title}>
        Описание
      </Text>
      <NotifyView comment={comment?.message} />
      <Text
        // One more line than is shown of a long text tells that it is one.
        numberOfLines={isExpanded ? undefined : LINES + (isLong ? 0 : 1)}
        ellipsizeMode="tail"
        style={styles.text}
        onLayout={({ nativeEvent }) => {
          if (nativeEvent.layout.height > LINE * (LINES + 0.5)) setLong(true);
        }}
      >
        {description}
      </Text>
      {isLong ? (
        <Button
          simple
          text={isExpanded ? "Скрыть" : "Посмотреть все"}
          textStyle={styles.more}
          onAction={() => setExpanded(!isExpanded)}
        />
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontWeight, indent } }) => ({
  block: { alignItems: "flex-start", paddingVertical: indent.xl, paddingHorizontal: indent.l },
  title: { marginBottom: indent.m, fontSize: 20, fontWeight: fontWeight.semibold, color: color.TEXT },
  text: { marginTop: indent.s, fontSize: 17, lineHeight: LINE, color: color.SECONDARY_TEXT },
  more: { marginTop: indent.l, fontSize: 17, color: color.TEXT_LINK },
})) satisfies StyleFactory;
