import type { StyleProp, ViewStyle } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { keepFocus } from "@/platform/keepFocus";
import { Button } from "./Button";
import { Image } from "./Image";
import { View } from "./View";

interface ClearTextInputProps {
  isShow?: boolean;
  onAction?(): void;
  style?: StyleProp<ViewStyle>;
  /** For automated tests. */
  accessibilityLabel?: string;
}

/** Less on the side of the text, where one sets the cursor. */
const HIT_SLOP = { top: 10, bottom: 10, left: 6, right: 12 };

/** The clear button of a text field. */
export function ClearTextInput({ isShow, onAction, style, accessibilityLabel }: ClearTextInputProps) {
  const styles = useStyles(createStyles);
  if (!isShow) return null;
  return (
    <View {...keepFocus} late isShow duration={100} style={[styles.place, style]}>
      <Button
        aria-label="Очистить"
        hitSlop={HIT_SLOP}
        accessibilityLabel={accessibilityLabel}
        style={styles.button}
        onAction={onAction}
      >
        <Image source={images.IC_TEXTINPUT_CLEAR} style={styles.cross} />
      </Button>
    </View>
  );
}

const createStyles = (() => ({
  place: { marginRight: -6 },
  button: { padding: 6, paddingLeft: 3 },
  cross: { width: 16, height: 16 },
})) satisfies StyleFactory;
