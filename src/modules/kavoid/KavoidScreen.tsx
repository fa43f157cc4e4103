import { useEffect, useRef, useState } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { InnerStack } from "@/library/screens/InnerStack";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { waitForLogin } from "./actions/successAuth";
import { AccountStep, IdentityStep } from "./components/AccountSteps";
import { CodeStep } from "./components/CodeStep";
import { PhoneStep } from "./components/PhoneStep";
import type { LoginRoutes } from "./components/routes";

interface LoginProps {
  mod?: string;
  legal?: string;
  phoneNumber?: string;
  /** Whether a user without a name may be asked for it in the end. */
  canOpenEnterNameAfterLogin?: boolean;
}

const steps = { enterSmsCode: CodeStep, accountConfirm: AccountStep, kavoIdConfirm: IdentityStep };

/** Signing in, by phone or by the identity service. */
function Login({ mod, legal, phoneNumber, canOpenEnterNameAfterLogin }: LoginProps) {
  const [visit, setVisit] = useState(0);
  // One that was known from the start stays to be corrected.
  const [known, setKnown] = useState(phoneNumber);
  const isAccountReported = useRef(false);
  const close = () => void Navigation.close("kavoid");
  // A link that starts the app asks for the login before any screen can open.
  useEffect(waitForLogin, []);
  return (
    <InnerStack<LoginRoutes>
      screens={steps}
      onBack={close}
      onMove={(step) => {
        // Who comes back wants to enter another number.
        if (!step) setVisit((count) => count + 1);
        if (step !== "accountConfirm" || isAccountReported.current) return;
        isAccountReported.current = true;
        Analytics.customEvent(ANALYTICS_EVENT_TYPE.SHOW_IS_YOUR_ACCOUNT);
      }}
    >
      {(stack) => (
        <PhoneStep
          key={visit}
          mod={mod}
          legal={legal}
          phoneNumber={known}
          onClose={close}
          onPhone={(number) => {
            if (known) setKnown(number);
            stack.push("enterSmsCode", { phoneNumber: number, canOpenEnterNameAfterLogin });
          }}
        />
      )}
    </InnerStack>
  );
}

export const KavoidScreen = BindComponent(Login, { isBack: false });

declare module "@/feature/screens" {
  interface Screens {
    kavoid: typeof KavoidScreen;
  }
}
