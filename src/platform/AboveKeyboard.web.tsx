import { View } from "react-native";
import type { AboveKeyboardProps } from "./AboveKeyboard";

/** A browser shrinks the page, or scrolls it, by itself. */
export const AboveKeyboard = ({ isOn: _isOn, ...rest }: AboveKeyboardProps) => <View {...rest} />;
