import { type ComponentType, type ReactNode, useEffect, useEffectEvent } from "react";
import { Modal, StyleSheet } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { FullWindowOverlay } from "react-native-screens";
import type { ModalLayerProps } from "./ModalLayer";
import { useCovered } from "./navigator/useCovered";
import { useSystemPage } from "./phone/systemPages";

/** The types of React Native's lists leave out what its own modal uses, too. */
const lists: { default: { VirtualizedListContextResetter: ComponentType<{ children: ReactNode }> } } =
  require("@react-native/virtualized-lists");
const { VirtualizedListContextResetter: OutsideOfLists } = lists.default;

/**
 * A modal of React Native is one of the system's, of which iOS opens none while another one opens or closes: a sheet behind
 * the login would never be seen. Those that open over it would end it without a word.
 */
export function ModalLayer({ children, onBack, onShow, isLeaving = false, hasPage, ...rest }: ModalLayerProps) {
  const isCovered = useSystemPage();
  useCovered(() => !isLeaving && onBack());
  const shown = useEffectEvent(() => onShow?.());
  useEffect(() => shown(), []);
  if (hasPage)
    return (
      <Modal {...rest} transparent visible animationType="none" onRequestClose={onBack}>
        <SafeAreaProvider>{children}</SafeAreaProvider>
      </Modal>
    );
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={!isCovered}>
      <OutsideOfLists>
        {/* Touches end here: they aren't for what the layer is drawn in. */}
        <SafeAreaProvider
          {...rest}
          style={isCovered && styles.covered}
          onStartShouldSetResponder={() => true}
          onAccessibilityEscape={onBack}
        >
          {children}
        </SafeAreaProvider>
      </OutsideOfLists>
    </FullWindowOverlay>
  );
}

const styles = StyleSheet.create({ covered: { display: "none" } });
