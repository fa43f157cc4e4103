import { useState } from "react";
import { Theme, useStyles } from "@/library/theme";
import { Image } from "../../../Image";
import { Card } from "../../Card";
import { ThinCloseButton } from "../../CloseButton";
import { MarkedTexts } from "../../MarkedTexts";
import { FLYER_HEIGHT } from "../../styles";
import type { BannerProps } from "../../types";
import { type4Styles } from "./styles";

export function Type4(props: BannerProps) {
  const { image } = props;
  const styles = useStyles(type4Styles);
  const [pictureWidth, setPictureWidth] = useState(() => Math.min(FLYER_HEIGHT, Theme.params.width / 3));
  return (
    <Card {...props} style={[styles.card, props.style]} tagStyle={styles.adsTag}>
      <MarkedTexts {...props} />
      {image ? (
        <Image
          isFast
          source={image}
          style={[styles.picture, { width: pictureWidth }]}
          onLoad={({ width, height }) => {
            if (width > 0 && height > 0) setPictureWidth((FLYER_HEIGHT / height) * width);
          }}
        />
      ) : null}
      <ThinCloseButton {...props} style={styles.close} />
    </Card>
  );
}
