/*
 * Draws a play picture in a bordered box, using a Button stripped of role, focus, action and press
 * fading, so it serves purely as a mark.
 */
import { images, useStyles } from "@/library/theme";
import { Button } from "../../Button";
import { Image } from "../../Image";
import { cardStyles } from "./Card/styles";

/** Marks a car that has a video. */
export function VideoTag() {
  const styles = useStyles(cardStyles);
  return (
    <Button role="none" focusable={false} activeOpacity={1} style={styles.videoTag}>
      <Image source={images.IC_PLAY} />
    </Button>
  );
}
