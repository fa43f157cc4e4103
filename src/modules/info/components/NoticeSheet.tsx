import { type ReactNode, useRef } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { AnimatedBottomSheet, type BottomSheetHandle } from "@/library/UI/AnimatedBottomSheet";
import { Padded } from "@/library/UI/Screen";
import { AboveKeyboard } from "@/platform/AboveKeyboard";
import { useBackKey } from "@/platform/navigator/useBackKey";

/**
 * A notice that leaves the page behind it in sight. It is drawn in the overlay itself: iOS shows no further layer above
 * an overlay.
 */
export function NoticeSheet({ onClose, children }: { onClose(): void; children?: ReactNode }) {
  const styles = useStyles(createStyles);
  const sheet = useRef<BottomSheetHandle>(null);
  useBackKey(() => {
    sheet.current?.handleClose();
    return true;
  });
  return (
    <AboveKeyboard style={styles.fill}>
      <View style={styles.fill}>
        <AnimatedBottomSheet ref={sheet} onClose={onClose} renderChildren={() => <Padded>{children}</Padded>} />
      </View>
    </AboveKeyboard>
  );
}

const createStyles = (() => ({ fill: { flex: 1 } })) satisfies StyleFactory;
