import { useEffect, useRef, useState } from "react";
import type { StyleProp, ViewStyle, ViewToken } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { AdsTag, type Advertisement } from "./AdsTag";
import { Button } from "./Button";
import { FlatList } from "./FlatList";
import { Image } from "./Image";
import { LinearGradient } from "./LinearGradient";
import { Text } from "./Text";
import { View } from "./View";

interface StoryTile {
  id: string | number;
  alias?: string;
  /** The cover; without it the tile is a placeholder. */
  uri?: string | null;
  label?: string;
  viewed?: boolean;
  advertisement?: Advertisement | null;
}

interface StoryListProps {
  data?: readonly StoryTile[];
  /** Shows the covers. */
  isShow?: boolean;
  scrollStyle?: StyleProp<ViewStyle>;
  snapToInterval?: number;
  onOpenStories?(story: { storyId: string | number; alias?: string }): void;
  /** Called for every tile that becomes visible. */
  onShowStory?(entry: { item: StoryTile; index: number; key: string }): void;
}

const keyOf = ({ id }: StoryTile) => String(id);

/** The row of tiles that open stories. */
export function StoryList({
  data = [],
  isShow,
  scrollStyle,
  snapToInterval,
  onOpenStories,
  onShowStory,
}: StoryListProps) {
  const styles = useStyles(createStyles);
  const report = useRef(onShowStory);
  useEffect(() => {
    report.current = onShowStory;
  }, [onShowStory]);
  // Lists don't allow this prop to change after mount.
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

/** Keeps the white caption readable on bright covers. */
const SHADE = ["rgba(0, 0, 0, 0.5)", "rgba(0, 0, 0, 0)"];

interface ItemProps extends StoryTile {
  /** The story has no cover yet. */
  isDummy?: boolean;
  isShow?: boolean;
  onOpenStories(story: { storyId: string | number; alias?: string }): void;
}

/** One tile of the row. */
function Item({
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
  const styles = useStyles(createStyles);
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

const TILE = 104;

const createStyles = (({ color, simple: { fontSize, fontWeight, lineHeight, indent, borderRadius }, macro }) => {
  const square = { width: TILE, height: TILE, borderRadius: borderRadius.normal };
  return {
    strip: { height: 128 },
    list: { flexGrow: 0 },
    content: { paddingHorizontal: indent.m, paddingTop: indent.s },
    place: { height: TILE, marginRight: indent.s },
    tile: { ...square, overflow: "hidden", backgroundColor: color.DUMMY },
    cover: { ...square, overflow: "hidden", backgroundColor: "white" },
    picture: square,
    viewed: { opacity: 0.5 },
    shade: { position: "absolute", left: 0, right: 0, bottom: 0, height: "60%" },
    label: {
      ...macro.absoluteFillObject,
      top: undefined,
      left: indent.s,
      right: indent.s,
      bottom: indent.s,
      fontSize: fontSize.xs,
      lineHeight: lineHeight.xs,
      fontWeight: fontWeight.semibold,
      color: color.WHITE,
    },
  };
}) satisfies StyleFactory;
