import { type ReactNode, type Ref, useImperativeHandle, useState } from "react";
import { Keyboard, ScrollView, View } from "react-native";
import { Sheet, useFits } from "../Sheet";
import { useKitStyles } from "../useKitStyles";
import { sheetStyles } from "./styles";

export interface BottomSheetHandle {
  handleClose(): void;
}

export interface AnimatedBottomSheetProps {
  ref?: Ref<BottomSheetHandle>;
  renderChildren(sheet: { onClose(): void }): ReactNode;
  /** The sheet has closed; whoever shows it takes it away. */
  onClose?(): void;
  /** Room for the system's own bar at the bottom edge. */
  safeAreaInfo?: number;
}

/** Opens to the height of its content in the view that holds it, mostly a layer over the screen. */
export function AnimatedBottomSheet({ ref, renderChildren, onClose, safeAreaInfo = 0 }: AnimatedBottomSheetProps) {
  const styles = useKitStyles(sheetStyles);
  const [isOpen, setOpen] = useState(true);
  const { fits, scrollProps } = useFits();
  const handleClose = () => {
    requestAnimationFrame(() => Keyboard.dismiss());
    setOpen(false);
  };
  useImperativeHandle(ref, () => ({ handleClose }));
  return (
    <Sheet
      isOpen={isOpen}
      shade={{ color: "#0008", opacity: 0.9 }}
      swipe={fits ? "everywhere" : "handle"}
      onDismiss={handleClose}
      onGone={() => onClose?.()}
      style={styles.panel}
      handle={
        <View style={styles.handleRow}>
          <View style={styles.handle} />
        </View>
      }
    >
      <ScrollView keyboardShouldPersistTaps="handled" scrollEnabled={!fits} {...scrollProps} style={styles.content}>
        {renderChildren({ onClose: handleClose })}
      </ScrollView>
      <View style={[styles.end, { marginBottom: safeAreaInfo }]} />
    </Sheet>
  );
}
