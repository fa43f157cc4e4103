import { type ReactNode, type Ref, useImperativeHandle, useState } from "react";
import { Keyboard, ScrollView, View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { Sheet, useFits } from "./Sheet";
import { useBottomInset } from "./useBottomInset";

export interface BottomSheetHandle {
  handleClose(): void;
}

export interface AnimatedBottomSheetProps {
  ref?: Ref<BottomSheetHandle>;
  renderChildren(sheet: { onClose(): void }): ReactNode;
  /** The sheet has closed; its owner should unmount it. */
  onClose?(): void;
  /** Kept free below the content; by default what the system's bar needs. */
  safeAreaInfo?: number;
}

/** Opens to the height of its content within its parent, mostly a full-screen layer. */
export function AnimatedBottomSheet({ ref, renderChildren, onClose, safeAreaInfo }: AnimatedBottomSheetProps) {
  const styles = useStyles(createStyles);
  const inset = useBottomInset();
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
      <View style={[styles.end, { marginBottom: safeAreaInfo ?? inset }]} />
    </Sheet>
  );
}

const TOP = 28;
/** Extra height beyond the content. */
const EXTRA = () => (Platform.PlatformType.isAndroid ? 36 : 28);

const createStyles = (({ color, simple: { borderRadius, indent } }) => ({
  panel: {
    // However long the content, a strip of the page behind stays visible.
    marginTop: 40,
    flexShrink: 1,
    backgroundColor: color.BACKGROUND_CONTRAST,
    borderTopLeftRadius: borderRadius.m,
    borderTopRightRadius: borderRadius.m,
    boxShadow: "0 0 6px #0003",
  },
  handleRow: { height: TOP, alignItems: "center", paddingTop: indent.s },
  handle: { width: 40, height: 4, borderRadius: 2, backgroundColor: "#00000058" },
  content: { flexShrink: 1 },
  end: { height: EXTRA() - TOP },
})) satisfies StyleFactory;
