import { type Ref, useImperativeHandle, useRef } from "react";
import { type StyleProp, TextInput, type TextProps, type TextStyle, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { checkboxRole } from "@/platform/accessibility";
import { useIsKeyboardShown } from "@/platform/keyboard";
import { Button } from "./Button";
import { StateBox } from "./MultiStateChecker";
import { SelectedText } from "./SelectedText";
import { useTimer } from "./useTimer";
import { View } from "./View";

interface CheckerHandle {
  /** Toggles the value as a press does. */
  handleValueChange(): void;
}

export interface CheckerProps {
  ref?: Ref<CheckerHandle>;
  value?: boolean;
  onValueChange?(next: boolean): void;
  title?: string;
  /** The title stands behind the box. */
  titleRight?: boolean;
  /** The part of the title to highlight. */
  searchText?: string;
  isDummy?: boolean;
  rounded?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  checkerStyle?: StyleProp<ViewStyle>;
  /** Only applied while checked. */
  checkerActiveStyle?: StyleProp<ViewStyle>;
  /** Pressing it keeps the keyboard open. */
  chekerKeyboardVisible?: boolean;
  numberOfLines?: number;
  ellipsizeMode?: TextProps["ellipsizeMode"];
  /** For screen readers, where there is no title. */
  "aria-label"?: string;
}

/** A checkbox row. */
export function Checker({
  ref,
  value = false,
  onValueChange,
  title,
  titleRight = false,
  searchText = "",
  isDummy = false,
  rounded = false,
  style,
  textStyle,
  checkerStyle,
  checkerActiveStyle,
  chekerKeyboardVisible = false,
  numberOfLines,
  ellipsizeMode,
  "aria-label": name,
}: CheckerProps) {
  const styles = useStyles(createStyles);
  const change = useTimer();
  const handleValueChange = () => {
    if (!isDummy) change.start(() => onValueChange?.(!value), 0);
  };
  useImperativeHandle(ref, () => ({ handleValueChange }));

  const label =
    title || isDummy ? (
      <SelectedText
        i18n
        isDummy={isDummy}
        numberOfLines={numberOfLines}
        ellipsizeMode={ellipsizeMode}
        text={title}
        boldText={searchText}
        textStyle={[styles.title, textStyle]}
        boldStyle={styles.match}
      />
    ) : null;
  return (
    <>
      {chekerKeyboardVisible ? <KeyboardKeeper onPress={handleValueChange} /> : null}
      <Button
        {...checkboxRole(value)}
        aria-label={name}
        disabled={isDummy}
        style={[styles.press, style]}
        onAction={handleValueChange}
      >
        <View wave={isDummy} horizontal={isDummy} style={styles.row}>
          {titleRight ? null : label}
          <StateBox
            value={value ? "checked" : "unchecked"}
            isDummy={isDummy}
            rounded={rounded}
            containerStyle={checkerStyle}
            statesStyle={{
              unchecked: checkerStyle,
              partiallyChecked: checkerStyle,
              checked: [checkerActiveStyle, checkerStyle],
            }}
          />
          {titleRight ? label : null}
        </View>
      </Button>
    </>
  );
}

/**
 * Phones hide the keyboard when a press leaves the text fields. While it is open, an invisible field takes the press
 * and passes the focus to another one that accepts no text.
 */
function KeyboardKeeper({ onPress }: { onPress(): void }) {
  const styles = useStyles(createStyles);
  const isKeyboardShown = useIsKeyboardShown();
  const holder = useRef<TextInput>(null);
  if (!isKeyboardShown) return null;
  const unseen = { maxLength: 0, caretHidden: true, selectionColor: "transparent", "aria-hidden": true };
  return (
    <>
      <TextInput
        {...unseen}
        style={[styles.field, styles.pressed]}
        onFocus={() => {
          holder.current?.focus();
          onPress();
        }}
      />
      <TextInput {...unseen} ref={holder} style={[styles.field, styles.holder]} />
    </>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  press: { justifyContent: "center" },
  row: { flexDirection: "row", alignItems: "center" },
  title: {
    flex: 1,
    fontSize: fontSize.m,
    color: color.TEXT,
    marginLeft: indent.s,
    marginTop: indent.xxs,
    marginRight: indent.l,
  },
  match: { fontWeight: fontWeight.semibold, color: color.MAIN },
  field: { position: "absolute", top: 0, width: "10%", color: "transparent", backgroundColor: "transparent" },
  pressed: { left: 0, height: 40, zIndex: 1000 },
  holder: { right: 0, height: 0, zIndex: -100 },
})) satisfies StyleFactory;
