import { type ReactNode, type Ref, useImperativeHandle, useState } from "react";
import { Keyboard } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { Sheet, SheetTop } from "./Sheet";
import { useBarBelow } from "./useBottomInset";

export interface BottomSheetHandle {
  handleClose(): void;
}

interface AnimatedBottomSheetProps {
  ref?: Ref<BottomSheetHandle>;
  renderChildren(sheet: { onClose(): void }): ReactNode;
  /** The sheet has closed; its owner should unmount it. */
  onClose?(): void;
}

/** Opens to the height of its content within its parent, mostly a full-screen layer. */
export function AnimatedBottomSheet({ ref, renderChildren, onClose }: AnimatedBottomSheetProps) {
  const styles = useStyles(createStyles);
  const bar = useBarBelow();
  const [isOpen, setOpen] = useState(true);
  const handleClose = () => {
    requestAnimationFrame(() => Keyboard.dismiss());
    setOpen(false);
  };
  useImperativeHandle(ref, () => ({ handleClose }));
  return (
    <Sheet
      isOpen={isOpen}
      shade={{ color: "#0008", opacity: 0.9 }}
      onDismiss={handleClose}
      onGone={onClose}
      handle={<SheetTop style={styles.top} />}
      style={[styles.panel, { paddingBottom: END() + bar }]}
    >
      {renderChildren({ onClose: handleClose })}
    </Sheet>
  );
}

/** Free space under the content. */
const END = () => (Platform.PlatformType.isAndroid ? 8 : 0);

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
  top: { justifyContent: "flex-start", paddingTop: indent.s },
})) satisfies StyleFactory;
