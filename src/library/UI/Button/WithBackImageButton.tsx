import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { Image } from "../Image";
import { touchOf } from "./parts";
import { buttonStyles } from "./styles";
import { Touch } from "./Touch";
import type { VariantProps } from "./types";

export function WithBackImageButton(props: VariantProps) {
  const styles = useStyles(buttonStyles);
  return (
    <Touch {...touchOf(props)} style={undefined}>
      <View style={props.style}>
        <Image source={props.backImage} resizeMode="cover" style={styles.fill} />
        {props.children}
      </View>
    </Touch>
  );
}
