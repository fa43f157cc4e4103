import { type ReactNode, useState } from "react";
import { KeyboardAvoidingView } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ModalLayer } from "@/platform/ModalLayer";
import { Platform } from "@/services/Platform";

interface SheetLayerProps {
  isShow: boolean;
  isAboveKeyboard: boolean;
  onBack(): void;
  "aria-label"?: string;
  /** Draws the sheet, which tells when it has slid out of sight. */
  renderSheet(onGone: () => void): ReactNode;
}

/** Dims the whole page behind a sheet of its own layer. */
export const pageShade = () => ({
  color: "black",
  opacity: Platform.PlatformType.isIos ? 0.7 : 0.4,
  leavesAtOnce: true,
});

/** A layer over the whole screen that stays until its sheet has gone. */
export function SheetLayer({ isShow, isAboveKeyboard, renderSheet, ...layer }: SheetLayerProps) {
  const styles = useStyles(createStyles);
  const [isThere, setThere] = useState(isShow);
  if (isShow && !isThere) setThere(true);
  if (!isThere && !isShow) return null;
  return (
    <ModalLayer {...layer} testID="modal" isLeaving={!isShow}>
      <KeyboardAvoidingView behavior="padding" enabled={isAboveKeyboard} style={styles.fill}>
        {renderSheet(() => setThere(false))}
      </KeyboardAvoidingView>
    </ModalLayer>
  );
}

const createStyles = (() => ({ fill: { flex: 1 } })) satisfies StyleFactory;
