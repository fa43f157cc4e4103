import { type Ref, useImperativeHandle, useState } from "react";
import { LayoutAnimation } from "react-native";
import { useStyles } from "@/library/theme";
import { SimpleModal } from "../SimpleModal";
import { MainNav } from "./MainNav";
import { adActionStyles } from "./styles";
import type { AdStatus, UnpublishReason } from "./types";

/** The sheet has time to go before the form slides in. */
const EDIT_MS = 400;

type Id = string | number;

export interface ModalAdActionProps {
  ref?: Ref<AdActionHandle>;
  /** Without any the ad can't be unpublished. */
  unpublishReasons?: readonly UnpublishReason[] | null;
  onOpenEditForm(ad: { id: Id }): void;
  onDeleteAd(ad: { id: Id }): void;
  onSendModeration(ad: { id: Id }): void;
  onUnpublishAd(ad: { type: string; id: Id }): void;
  /** The user left the sheet without choosing. */
  onRequestClose?(): void;
}

export interface AdActionHandle {
  handleOpen(idCar: Id, adStatus: AdStatus): void;
  handleClose(callback?: () => void): void;
  onRequestClose(): void;
}

/** The sheet of what can be done with one of the user's own ads. */
export function ModalAdAction(props: ModalAdActionProps) {
  const { ref, unpublishReasons, onOpenEditForm, onDeleteAd, onSendModeration, onUnpublishAd } = props;
  const styles = useStyles(adActionStyles);
  const [isVisible, setVisible] = useState(false);
  const [ad, setAd] = useState<{ id: Id; status: AdStatus }>();
  const [isFirstScreen, setFirstScreen] = useState(true);

  const onRequestClose = () => {
    props.onRequestClose?.();
    setVisible(false);
  };
  useImperativeHandle(ref, () => ({
    handleOpen(idCar, adStatus) {
      setAd({ id: idCar, status: adStatus });
      setFirstScreen(true);
      setVisible(true);
    },
    handleClose(callback) {
      setVisible(false);
      callback?.();
    },
    onRequestClose,
  }));
  if (!ad) return null;

  const { id, status } = ad;
  const choose = (run: () => void) => {
    // On its way out the sheet can still be pressed.
    if (!isVisible) return;
    setVisible(false);
    run();
  };
  return (
    <SimpleModal
      aria-label="Действия с объявлением"
      isShow={isVisible}
      handleCloseModal={onRequestClose}
      disableScroll
      // A swipe over the reasons scrolls them.
      propagateSwipe={!isFirstScreen}
      style={styles.sheet}
    >
      <MainNav
        adStatus={status}
        isFirstScreen={isFirstScreen}
        onNext={() => setFirstScreen(false)}
        onBack={() => setFirstScreen(true)}
        unpublishReasons={unpublishReasons ?? []}
        onOpenEditForm={() => choose(() => void setTimeout(() => onOpenEditForm({ id }), EDIT_MS))}
        onPublishAd={() => choose(() => onSendModeration({ id }))}
        onDeleteAd={() =>
          choose(() => {
            LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
            onDeleteAd({ id });
          })
        }
        onUnpublishAd={(type) => choose(() => onUnpublishAd({ type, id }))}
      />
    </SimpleModal>
  );
}
