import { useState } from "react";
import { images, useStyles } from "@/library/theme";
import { Button } from "../Button";
import { Image } from "../Image";
import { DOWNWARDS, LinearGradient } from "../LinearGradient";
import { View } from "../View";
import { cardAutoStyles } from "./styles";
import type { CardAutoPhoto, CardPress } from "./types";

interface PhotoProps extends CardPress {
  item?: Partial<CardAutoPhoto>;
  widthCard: number;
  heightPhotoCard: number;
  isDummy?: boolean;
  /** Of a photo on show: keys reach it. */
  focusable?: boolean;
  "aria-label"?: string;
  /** Has loaded, or failed for good. */
  setIsLoadFirstPhoto?(): void;
}

const SHADE = ["rgba(0, 0, 0, 0)", "rgba(0, 0, 0, 0.25)"];

/** One photo of the strip. */
export function Photo({ item = {}, widthCard, heightPhotoCard, isDummy, setIsLoadFirstPhoto, ...press }: PhotoProps) {
  const styles = useStyles(cardAutoStyles);
  const [isLoaded, setLoaded] = useState(false);
  const handleLoaded = () => {
    setLoaded(true);
    setIsLoadFirstPhoto?.();
  };
  return (
    <Button {...press} style={[styles.photo, { width: widthCard, height: heightPhotoCard }]}>
      <Image
        isFast
        isFade
        isDummy={isDummy}
        source={item.source?.uri}
        style={styles.fill}
        onLoad={handleLoaded}
        onError={handleLoaded}
      />
      {item.isDummy ? (
        <View style={styles.center}>
          <Image source={images.IMG_DUMMY_CAR} resizeMode="contain" style={styles.dummyCar} />
        </View>
      ) : null}
      {isLoaded && !item.source?.isDummy ? (
        <View late isShow style={styles.fill}>
          <LinearGradient colors={SHADE} {...DOWNWARDS} style={styles.fill} />
        </View>
      ) : null}
    </Button>
  );
}
