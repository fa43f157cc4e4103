import { useState } from "react";
import { useStyles } from "@/library/theme";
import { AdsTag } from "../AdsTag";
import { Button } from "../Button";
import { Image } from "../Image";
import { LinearGradient } from "../LinearGradient";
import { Text } from "../Text";
import { View } from "../View";
import { storyListStyles } from "./styles";
import type { StoryTile } from "./types";

/** Lets the white caption be read on bright covers, too. */
const SHADE = ["rgba(0, 0, 0, 0.5)", "rgba(0, 0, 0, 0)"];

interface ItemProps extends StoryTile {
  /** The story has no cover yet. */
  isDummy?: boolean;
  isShow?: boolean;
  onOpenStories(story: { storyId: string | number; alias?: string }): void;
}

/** One tile of the strip. */
export function Item({
  id,
  alias,
  uri,
  label = "",
  viewed,
  advertisement,
  isDummy = false,
  isShow = false,
  onOpenStories,
}: ItemProps) {
  const styles = useStyles(storyListStyles);
  const [isLoaded, setLoaded] = useState(false);
  const tile = (
    <Button
      scale
      isSpring
      accessibilityLabel={`story_item_button_${alias}`}
      aria-label={label || "История"}
      style={styles.tile}
      onAction={() => onOpenStories({ storyId: id, alias })}
    >
      <View late isShow={isLoaded && !isDummy && isShow} style={styles.cover}>
        {isDummy ? null : (
          <Image
            isFast
            source={uri}
            style={[styles.picture, viewed && styles.viewed]}
            onLoadEnd={() => setLoaded(true)}
          />
        )}
        {label ? <LinearGradient colors={SHADE} style={styles.shade} /> : null}
        <Text numberOfLines={2} ellipsizeMode="tail" style={styles.label}>
          {label}
        </Text>
      </View>
    </Button>
  );
  return (
    <View wave={isDummy} horizontal style={styles.place}>
      {tile}
      <AdsTag text={advertisement?.text} />
    </View>
  );
}
