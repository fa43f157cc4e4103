import { useState } from "react";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { type BlockButton, Blocks } from "@/library/UI/Blocks";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { ScrollView } from "@/library/UI/ScrollView";
import { SimpleModal } from "@/library/UI/SimpleModal";
import type { slModalInListCars } from "../selectors";

interface PromoModalProps {
  modal: ReturnType<typeof slModalInListCars>;
  /** It has been seen. */
  onClosed(): void;
  onPressButton(button: BlockButton): void;
}

/** What the list was opened to tell of. Once closed, it stays away from this list. */
export function PromoModal({ modal, onClosed, onPressButton }: PromoModalProps) {
  const styles = useStyles(createStyles);
  const [isOpen, setOpen] = useState(true);
  // Nobody asks for it any more while it still slides away.
  const [shown, setShown] = useState(modal);
  if (isOpen && modal && modal !== shown) setShown(modal);
  if (!shown) return null;

  const close = () => {
    setOpen(false);
    onClosed();
  };
  const press = (button: BlockButton) => {
    close();
    onPressButton(button);
  };
  const { id, blocks } = shown;
  const hasButtons = blocks.some(({ groupType }) => groupType === "bottom");
  return (
    <SimpleModal
      isShow={isOpen && modal !== undefined}
      disableScroll
      disableSwipe={hasButtons}
      accessibilityLabel={al("modal_list_car", id)}
      handleCloseModal={close}
    >
      <ScrollView style={styles.content}>
        <Blocks id={id} blocks={blocks} onActionBtn={press} />
      </ScrollView>
      {hasButtons ? (
        <BottomToolPanel positionAbsolute={false} isLinearGradient={false} style={styles.buttons}>
          <Blocks id={id} type="bottom" blocks={blocks} onActionBtn={press} />
        </BottomToolPanel>
      ) : null}
    </SimpleModal>
  );
}

const createStyles = (() => ({
  content: { flexShrink: 1, flexGrow: 0 },
  buttons: { minHeight: 0 },
})) satisfies StyleFactory;
