import { type Ref, useImperativeHandle } from "react";
import type { StyleProp, TextProps, TextStyle, ViewStyle } from "react-native";
import { useStyles } from "@/library/theme";
import { checkboxRole } from "@/platform/checkboxRole";
import { Button } from "../Button";
import { StateBox } from "../MultiStateChecker";
import { SelectedText } from "../SelectedText";
import { useTimer } from "../useTimer";
import { View } from "../View";
import { KeyboardKeeper } from "./KeyboardKeeper";
import { checkerStyles } from "./styles";

export interface CheckerHandle {
  /** Flips the value as a press does. */
  handleValueChange(): void;
}

export interface CheckerProps {
  ref?: Ref<CheckerHandle>;
  value?: boolean;
  onValueChange?(next: boolean): void;
  title?: string;
  /** The title stands behind the box. */
  titleRight?: boolean;
  /** What to set off in the title. */
  searchText?: string;
  isDummy?: boolean;
  rounded?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  checkerStyle?: StyleProp<ViewStyle>;
  /** Only for the box that is ticked. */
  checkerActiveStyle?: StyleProp<ViewStyle>;
  /** A press leaves the keyboard open. */
  chekerKeyboardVisible?: boolean;
  numberOfLines?: number;
  ellipsizeMode?: TextProps["ellipsizeMode"];
  /** The name of a row without a title. */
  "aria-label"?: string;
}

/** A row to tick. */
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
  const styles = useStyles(checkerStyles);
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
