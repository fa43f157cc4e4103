import type { ReactNode } from "react";
import { Modal } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { useCovered } from "./navigator/useCovered";

export interface ModalLayerProps {
  children: ReactNode;
  /** Called for the back key, for Escape in the browser, and when another screen opens, which the layer would cover. */
  onBack(): void;
  onShow?(): void;
  /** The layer holds a page of the web, which iOS lets ask nothing in a layer of ours. */
  hasPage?: boolean;
  /** The layer is still being animated away. Until it is gone, it takes the second press of a double one. */
  isLeaving?: boolean;
  testID?: string;
  "aria-label"?: string;
}

/** A transparent layer over everything else, shown for as long as it is mounted. */
export function ModalLayer({ children, onBack, onShow, isLeaving = false, hasPage, ...rest }: ModalLayerProps) {
  useCovered(() => !isLeaving && onBack());
  return (
    <Modal
      {...rest}
      transparent
      visible
      animationType="none"
      hardwareAccelerated
      statusBarTranslucent
      navigationBarTranslucent
      onShow={onShow}
      onRequestClose={onBack}
    >
      {/* The layer also covers the tab bar, so it has insets of its own. */}
      <SafeAreaProvider>{children}</SafeAreaProvider>
    </Modal>
  );
}
