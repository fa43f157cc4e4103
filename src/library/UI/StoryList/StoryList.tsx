import { useEffect, useRef, useState } from "react";
import type { StyleProp, ViewStyle, ViewToken } from "react-native";
import { useStyles } from "@/library/theme";
import { FlatList } from "../FlatList";
import { View } from "../View";
import { Item } from "./Item";
import { storyListStyles } from "./styles";
import type { StoryTile } from "./types";

export interface StoryListProps {
  data?: readonly StoryTile[];
  /** Shows the covers. */
  isShow?: boolean;
  scrollStyle?: StyleProp<ViewStyle>;
  snapToInterval?: number;
  onOpenStories?(story: { storyId: string | number; alias?: string }): void;
  /** Told of every tile that comes into view. */
  onShowStory?(entry: { item: StoryTile; index: number; key: string }): void;
}

const keyOf = ({ id }: StoryTile) => String(id);

/** The strip of tiles that open the stories. */
export function StoryList({
  data = [],
  isShow,
  scrollStyle,
  snapToInterval,
  onOpenStories,
  onShowStory,
}: StoryListProps) {
  const styles = useStyles(storyListStyles);
  const report = useRef(onShowStory);
  useEffect(() => {
    report.current = onShowStory;
  }, [onShowStory]);
  // A list keeps the function that it began with.
  const [handleViewable] = useState(() => ({ changed }: { changed: ViewToken<StoryTile>[] }) => {
    for (const { isViewable, index, ...entry } of changed) {
      if (isViewable) report.current?.({ ...entry, index: index ?? 0 });
    }
  });
  return (
    <View nativeID="storyDest" style={styles.strip}>
      {data.length === 0 ? (
        <View style={[styles.list, scrollStyle]} />
      ) : (
        <FlatList
          horizontal
          aria-label="stories"
          data={data}
          keyExtractor={keyOf}
          initialNumToRender={6}
          decelerationRate="fast"
          snapToInterval={snapToInterval}
          style={[styles.list, scrollStyle]}
          contentContainerStyle={styles.content}
          onViewableItemsChanged={handleViewable}
          renderItem={({ item }) => (
            <Item {...item} isDummy={!item.uri} isShow={isShow} onOpenStories={(story) => onOpenStories?.(story)} />
          )}
        />
      )}
    </View>
  );
}
