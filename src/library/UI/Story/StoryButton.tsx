import { useWindowDimensions } from "react-native";
import { useStyles } from "@/library/theme";
import { Button } from "../Button";
import { Text } from "../Text";
import { View } from "../View";
import { storyStyles } from "./styles";
import type { StoryItem, StoryTarget } from "./types";

interface StoryButtonProps {
  item: StoryItem;
  /** The page has shown a picture. */
  isLoadImageOne: boolean;
  onOpenWeb(target: StoryTarget): void;
}

/** Leads from a slide to what it tells of. */
export function StoryButton({ item, isLoadImageOne, onOpenWeb }: StoryButtonProps) {
  const styles = useStyles(storyStyles);
  const { width, height } = useWindowDimensions();
  const { urlDetailInfo, btnTarget, btnText, analytics_event: analyticsEvent } = item;
  if (!urlDetailInfo) return null;
  return (
    <View late isShow={isLoadImageOne} style={[styles.buttonPlace, { bottom: height * 0.1 }]}>
      <Button
        accessibilityLabel="story_button"
        style={[styles.button, { width: width - 55 }]}
        onAction={() => onOpenWeb({ uri: urlDetailInfo, btnTarget, btnText, analyticsEvent })}
      >
        <Text i18n style={styles.buttonText}>
          {btnText || "Подробнее"}
        </Text>
      </Button>
    </View>
  );
}
