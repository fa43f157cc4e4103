import type { Ref } from "react";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "./ActivityIndicator";
import { ClearTextInput } from "./ClearTextInput";
import { Image } from "./Image";
import { TextInput, type TextInputHandle } from "./TextInput";
import { View } from "./View";

interface SearchPanelProps {
  onChangeText?(text: string): void;
  /** Shows the clear button: pass it while the field isn't empty. */
  onClear?(): void;
  /** Shows a spinner instead of the clear button. */
  isLoading?: boolean;
  reference?: Ref<TextInputHandle>;
  placeholder?: string;
  onFocus?(): void;
}

/** The search field above a list to pick from. */
export function SearchPanel({
  onChangeText,
  onClear,
  isLoading = false,
  reference,
  placeholder = I.text("Поиск"),
  onFocus,
}: SearchPanelProps) {
  const styles = useStyles(createStyles);
  return (
    <View accessibilityLabel="searchPanel_view" style={styles.row}>
      <Image source={images.IC_SEARCH} color={styles.iconTint.color} style={styles.icon} />
      <TextInput
        ref={reference}
        aria-label={placeholder}
        placeholder={placeholder}
        autoCorrect={false}
        returnKeyType="done"
        accessibilityLabel={al("searchPanel", "textInput", "search")}
        style={styles.field}
        onChangeText={onChangeText}
        onFocus={() => onFocus?.()}
      />
      {isLoading ? (
        <View style={styles.spinner}>
          <ActivityIndicator size={24} color="grey" />
        </View>
      ) : (
        <ClearTextInput
          isShow={Boolean(onClear)}
          accessibilityLabel={al("searchPanel", "clearButton")}
          onAction={onClear}
        />
      )}
    </View>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, indent, itemHeight } }) => ({
  row: {
    flexDirection: "row",
    alignItems: "center",
    height: itemHeight.normal,
    marginHorizontal: indent.l,
    marginTop: indent.l,
    paddingHorizontal: indent.l,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.xl,
  },
  icon: { width: 16, height: 16 },
  iconTint: { color: color.ICON },
  field: { flex: 1, minWidth: 0, height: "100%", marginLeft: indent.s, color: color.TEXT_INPUT_TEXT },
  spinner: { width: 24 },
})) satisfies StyleFactory;
