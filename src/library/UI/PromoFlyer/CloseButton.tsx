import type { ImageStyle, StyleProp, ViewStyle } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "../Button";
import { Image, type ImageSource } from "../Image";
import type { BannerProps } from "./types";

type CloseButtonProps = Pick<BannerProps, "isClose" | "advertisement" | "closeColor" | "onClose"> & {
  icon: ImageSource;
  iconStyle: StyleProp<ImageStyle>;
  style?: StyleProp<ViewStyle>;
};

/** Where an advertiser has to be named, his tag takes the place of this button. */
export const isClosable = ({ isClose, advertisement }: Pick<BannerProps, "isClose" | "advertisement">) =>
  Boolean(isClose) && !advertisement?.text;

export function CloseButton({ icon, iconStyle, closeColor, style, onClose, ...banner }: CloseButtonProps) {
  if (!isClosable(banner)) return null;
  return (
    <Button aria-label="Закрыть" style={style} onAction={onClose}>
      <Image source={icon} color={closeColor} style={iconStyle} />
    </Button>
  );
}

/** The thin cross of the layouts whose texts are marked. */
export const ThinCloseButton = ({ closeColor = "#9da8b4", ...rest }: Omit<CloseButtonProps, "icon" | "iconStyle">) => {
  const styles = useStyles(createStyles);
  return <CloseButton {...rest} closeColor={closeColor} icon={images.IC_FLYER_DARK_CLOSE} iconStyle={styles.thin} />;
};

const createStyles = (() => ({ thin: { width: 24, height: 24 } })) satisfies StyleFactory;
