/*
 * Draws the content of one gallery cell by the kind of its item: a picture, a box with the
 * caller's own children, or a waving placeholder. Only a picture ever reports through onLoadEnd;
 * the other kinds load nothing here and never call it.
 */
import { View as PlainView } from "react-native";
import { useStyles } from "@/library/theme";
import { Image } from "../../../../Image";
import { View } from "../../../../View";
import { cardStyles } from "../styles";
import { type GalleryItem, GalleryItemType } from "./types";

/** One slide, which fills its cell. Servers may name kinds that this version doesn't know: their cells stay empty. */
export function GallerySlide({ item, onLoadEnd }: { item: GalleryItem; onLoadEnd(): void }) {
  const styles = useStyles(cardStyles);
  if (item.type === GalleryItemType.Image) {
    const { id: _id, type: _type, ...picture } = item;
    // Replaces the item's own onLoadEnd, which the spread below would pass alone, so both are
    // called: the item's first, then the slide's.
    const handleLoadEnd = () => {
      picture.onLoadEnd?.();
      onLoadEnd();
    };
    return <Image {...picture} isFast style={styles.fill} onLoadEnd={handleLoadEnd} />;
  }
  if (item.type === GalleryItemType.Empty) {
    // The item's style stands after fill, so it may change even the size of the box.
    const { id: _id, type: _type, renderChildren, style, ...box } = item;
    return (
      <PlainView {...box} style={[styles.fill, style]}>
        {renderChildren()}
      </PlainView>
    );
  }
  return item.type === GalleryItemType.Loading ? <View wave horizontal style={styles.loading} /> : null;
}
