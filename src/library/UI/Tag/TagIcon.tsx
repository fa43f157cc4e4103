import { View } from "react-native";
import { Image, type ImageSource } from "../Image";
import { useKitStyles } from "../useKitStyles";
import { tagStyles } from "./styles";

export interface TagIconProps {
  icon?: ImageSource;
  color?: string;
  iconSize?: number;
}

export const TagIcon = ({ icon, color, iconSize }: TagIconProps) => (
  <View style={useKitStyles(tagStyles).icon}>
    <Image source={icon} color={color} resizeMode="contain" style={{ width: iconSize, height: iconSize }} />
  </View>
);
