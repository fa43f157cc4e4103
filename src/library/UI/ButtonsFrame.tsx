import { Theme } from "@/library/theme";
import { AboveKeyboard, type AboveKeyboardProps } from "@/platform/AboveKeyboard";

/** On a lower screen the buttons would leave the focused field no room. */
const ENOUGH = 640;

/** Around a form and the panel with its main buttons, which stay in sight while the user types. */
export const ButtonsFrame = ({ isOn = true, ...rest }: AboveKeyboardProps) => (
  <AboveKeyboard {...rest} isOn={isOn && Theme.params.height >= ENOUGH} />
);
