import type { ReactNode } from "react";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Padded } from "./Screen";
import { SimpleModal } from "./SimpleModal";
import { Text } from "./Text";

export interface BottomSheetProps {
  isShow: boolean;
  /** The user wants to close the sheet; it closes once `isShow` is false. */
  onClose(): void;
  /** In Russian; translated on render. */
  title?: string;
  /** The content scrolls on its own, as long lists do, and reaches the edges. */
  isList?: boolean;
  /** The content makes room for the keyboard, as a list with `keyboardScrolling` does: the sheet needn't move. */
  hasKeyboardRoom?: boolean;
  children?: ReactNode;
}

/** A sheet as high as its content, over everything else: it may be drawn anywhere in a screen. */
export function BottomSheet({ isShow, onClose, title, isList, hasKeyboardRoom, children }: BottomSheetProps) {
  const styles = useStyles(createStyles);
  const heading = title ? (
    <Text i18n heading={2} style={styles.title}>
      {title}
    </Text>
  ) : null;
  return (
    <SimpleModal
      aria-label={title && I.text(title)}
      isShow={isShow}
      handleCloseModal={onClose}
      isPadded={!isList}
      disableScroll={isList}
      propagateSwipe={isList}
      avoidKeyboard={!hasKeyboardRoom}
    >
      {heading}
      {isList ? children : <Padded>{children}</Padded>}
    </SimpleModal>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  title: {
    marginHorizontal: indent.l,
    marginBottom: indent.s,
    fontSize: fontSize.l,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
    color: color.TEXT,
  },
})) satisfies StyleFactory;
