import type { Ref } from "react";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { ClearTextInput } from "@/library/UI/ClearTextInput";
import { Image } from "@/library/UI/Image";
import { TextInput, type TextInputHandle } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { SEARCH_BAR_HEIGHT } from "@/modules/search/types";

interface SearchFieldProps {
  ref?: Ref<TextInputHandle>;
  initValue: string;
  isLoading: boolean;
  canClear: boolean;
  onChangeText(text: string): void;
  onClear(): void;
}

/** Looks and lies as the bar of the home screen that it takes over from. */
export function SearchField({ ref, initValue, isLoading, canClear, onChangeText, onClear }: SearchFieldProps) {
  const styles = useStyles(createStyles);
  const colors = useThemeColors();
  return (
    <View style={styles.field}>
      <Image source={images.IC_SEARCH} color={colors.MAIN} style={styles.icon} />
      <TextInput
        ref={ref}
        accessibilityLabel="suggest_textIput_search"
        aria-label={I.text("Марка или модель авто")}
        placeholder={I.text("Марка или модель авто")}
        placeholderTextColor={colors.DARK_80}
        returnKeyType="search"
        autoCorrect={false}
        autoCapitalize="none"
        initValue={initValue}
        style={styles.text}
        onChangeText={onChangeText}
      />
      {isLoading || canClear ? (
        <View style={styles.end}>
          {isLoading ? <ActivityIndicator size={24} color="grey" /> : <ClearTextInput isShow onAction={onClear} />}
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, view, simple: { indent, fontSize, borderRadius } }) => ({
  field: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    height: SEARCH_BAR_HEIGHT,
    paddingLeft: indent.l,
    borderRadius: borderRadius.xl,
    backgroundColor: color.TEXT_INPUT,
  },
  icon: view.icon,
  text: {
    flex: 1,
    height: "100%",
    minWidth: 0,
    paddingVertical: 0,
    paddingLeft: indent.s,
    paddingRight: 0,
    fontSize: fontSize.s,
    color: color.DARK,
  },
  end: { marginLeft: indent.s, marginRight: indent.l },
})) satisfies StyleFactory;
