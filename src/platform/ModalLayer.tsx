import { Modal, StyleSheet } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import type { ModalLayerProps } from "./modalTypes";

/** A clear layer over the whole screen, for as long as it is mounted. */
export const ModalLayer = ({ children, onBack, onShow, isLeaving: _isLeaving, ...rest }: ModalLayerProps) => (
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
    <GestureHandlerRootView style={styles.fill}>{children}</GestureHandlerRootView>
  </Modal>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
