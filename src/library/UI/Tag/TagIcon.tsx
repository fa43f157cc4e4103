import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { Image, type ImageSource } from "../Image";
import { tagStyles } from "./styles";

export interface TagIconProps {
  icon?: ImageSource;
  color?: string;
  iconSize?: number;
}

export const TagIcon = ({ icon, color, iconSize }: TagIconProps) => (
  <View style={useStyles(tagStyles).icon}>
    <Image source={icon} color={color} resizeMode="contain" style={{ width: iconSize, height: iconSize }} />
  </View>
);
