import type { ImageStyle, StyleProp } from "react-native";
import { I } from "@/library/I";
import { images, useThemeColors } from "@/library/theme";
import { CircleButton, type CircleButtonProps } from "./Favorite";
import { Image } from "./Image";

interface EditBtnProps extends CircleButtonProps {
  imageStyle?: StyleProp<ImageStyle>;
}

/** The edit button on the photo of the user's own ad. */
export function EditBtn({ imageStyle, ...rest }: EditBtnProps) {
  const { FAVORITES_COLOR } = useThemeColors();
  return (
    <CircleButton {...rest} aria-label={I.text("Редактировать")}>
      <Image
        source={images.IC_EDITABLE}
        color={FAVORITES_COLOR}
        resizeMode="contain"
        style={[{ width: 14, height: 16 }, imageStyle]}
      />
    </CircleButton>
  );
}
