import { Text } from "react-native";
import { SequenceLooper } from "./SequenceLooper";

const DOTS = [".", ".", "."];
const DOT_MS = 250;
/** It keeps its place: the words before it don't move. */
const HIDDEN = { color: "transparent" };

/** To stand behind the words within a text, while something is waited for. */
export const AnimatedDots = () => (
  <SequenceLooper
    elements={DOTS}
    placementAppearanceTimeout={DOT_MS}
    renderPlacement={(dot) => <Text style={dot ? undefined : HIDDEN}>.</Text>}
  />
);
