import { type StyleFactory, useStyles } from "@/library/theme";
import { AdsTag } from "@/library/UI/AdsTag";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { useContentWidth } from "@/library/UI/useContentWidth";
import { View } from "@/library/UI/View";

interface BannerButtonProps {
  link?: string;
  alias: string;
  title?: string;
  /** An address. */
  image: string;
  adsText?: string | null;
  handleBannerPress(link: string | undefined, alias: string): void;
}

const RATIO = 0.3265;

export function BannerButton({ link, alias, title, image, adsText, handleBannerPress }: BannerButtonProps) {
  const styles = useStyles(createStyles);
  const width = useContentWidth();
  return (
    <View>
      <Button scale aria-label={title || alias} onAction={() => handleBannerPress(link, alias)}>
        <Image isFast source={image} resizeMode="contain" style={[styles.picture, { width, height: width * RATIO }]} />
      </Button>
      <AdsTag text={adsText} style={styles.tag} />
    </View>
  );
}

const createStyles = (({ simple: { borderRadius, indent } }) => ({
  picture: { borderRadius: borderRadius.normal },
  tag: { position: "absolute", top: indent.s, right: indent.s },
})) satisfies StyleFactory;
