import { type Ref, useImperativeHandle, useState } from "react";
import { functionLast } from "@/library/Utils/timing";
import { CreditFormsModal, type CreditFormsModalProps } from "./CreditFormsModal";

export interface CreditModalHandle {
  openModal(carUuid: string): void;
  closeModal(): void;
}

interface CreditModalProps extends Pick<CreditFormsModalProps, "analyticsParams"> {
  ref: Ref<CreditModalHandle>;
  /** Called a moment after a request was sent. */
  onOpenCredit(): void;
}

const SENT_MS = 500;

/** The sheet with the offers for a car. It makes room for what its button leads to. */
export function CreditModal({ ref, analyticsParams, onOpenCredit }: CreditModalProps) {
  const [carUuid, setCarUuid] = useState<string>();
  const [isShow, setShow] = useState(false);
  useImperativeHandle(ref, () => ({
    openModal(uuid) {
      setCarUuid(uuid);
      setShow(true);
    },
    closeModal: () => setShow(false),
  }));
  return (
    <CreditFormsModal
      isShow={isShow}
      endpoint="car"
      carUuid={carUuid}
      accessibilityLabel="creditForm"
      analyticsParams={analyticsParams}
      onClose={() => setShow(false)}
      onAction={() => {
        setShow(false);
        functionLast("handleOpenCredit", onOpenCredit, SENT_MS);
      }}
    />
  );
}
