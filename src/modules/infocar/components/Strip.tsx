import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";

/** The line between two rows of the card. */
export const Strip = () => <View style={useStyles(createStyles).line} />;

const createStyles = (({ color, simple: { indent } }) => ({
  line: { height: 1, marginHorizontal: indent.l, backgroundColor: color.BORDER_CAR_INFO },
})) satisfies StyleFactory;
