import { StyleSheet } from "react-native";
import { ScreenStack, ScreenStackItem } from "react-native-screens";
import type { StackLayersProps } from "./types";

const NO_HEADER = { hidden: true };

/** Screens that lie one over the other inside of a screen, with the system's own transitions and back swipe. */
export const StackLayers = ({ layers, onSwipedAway }: StackLayersProps) => (
  <ScreenStack style={styles.stack}>
    {layers.map(({ key, content }) => (
      <ScreenStackItem
        key={key}
        screenId={key}
        activityState={2}
        headerConfig={NO_HEADER}
        // From iOS 26 on, a swipe from anywhere would close a list with what was ticked there.
        fullScreenSwipeEnabled={false}
        style={StyleSheet.absoluteFill}
        onDismissed={onSwipedAway}
      >
        {content}
      </ScreenStackItem>
    ))}
  </ScreenStack>
);

const styles = StyleSheet.create({ stack: { flex: 1 } });
