import { useState } from "react";
import { al } from "@/library/al";
import { images } from "@/library/theme";
import { Header } from "@/library/UI/Header";
import { SLIDE_MS } from "@/library/UI/Sheet";
import { useTimer } from "@/library/UI/useTimer";
import { safeCall } from "@/library/Utils/timing";
import { LeaveSheet } from "./LeaveSheet";

/** The sheet is gone before the wizard closes below it. */
const LEAVE_MS = SLIDE_MS + 100;

interface StepHeaderProps {
  title: string;
  onClose(): void;
  /** The cross asks first. */
  isAsking?: boolean;
  noBorder?: boolean;
}

/** The bar at the top of the wizard. */
export function StepHeader({ title, onClose, isAsking = false, noBorder }: StepHeaderProps) {
  const [isAsked, setAsked] = useState(false);
  const leaving = useTimer();
  const leave = () => {
    setAsked(false);
    safeCall("ad_close", () => leaving.start(onClose, LEAVE_MS));
  };
  return (
    <>
      <Header
        noBorder={noBorder}
        accessibilityLabel={al("adsubmission", "header")}
        leftItem={{
          icon: images.IC_CLOSE_SCREEN,
          iconStyle: CROSS,
          iconColor: "DARK",
          accessibilityLabel: al("adsubmission", "header", "close"),
          onAction: () => (isAsking ? setAsked(true) : onClose()),
        }}
        centerItem={{ text: title }}
      />
      <LeaveSheet isShow={isAsked} onLeave={leave} onStay={() => setAsked(false)} />
    </>
  );
}

const CROSS = { width: 16, height: 16 };
