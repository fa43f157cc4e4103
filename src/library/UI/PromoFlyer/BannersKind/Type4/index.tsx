import { useState } from "react";
import { images, Theme } from "@/library/theme";
import { Image } from "../../../Image";
import { useKitStyles } from "../../../useKitStyles";
import { Card } from "../../Card";
import { CloseButton } from "../../CloseButton";
import { MarkedTexts } from "../../MarkedTexts";
import type { BannerProps } from "../../types";
import { FLYER_HEIGHT, type4Styles } from "./styles";

export function Type4(props: BannerProps) {
  const { image, closeColor = "#9da8b4" } = props;
  const styles = useKitStyles(type4Styles);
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
      <CloseButton
        {...props}
        closeColor={closeColor}
        icon={images.IC_FLYER_DARK_CLOSE}
        iconStyle={styles.cross}
        style={styles.close}
      />
    </Card>
  );
}
