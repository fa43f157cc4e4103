import { useSelector } from "react-redux";
import { IdentityButton } from "@/smartComponents/IdentityButton";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { KAVOID_STEP_ONE, KAVOID_STEP_TWO } from "../types";

const slIsBusy = ({ loaded }: RootState) => Boolean(loaded[KAVOID_STEP_ONE] || loaded[KAVOID_STEP_TWO]);

/** Signs in by the identity service. `isConfirming`: proves whose the account of the phone number is. */
export function IdentityLogin({ isConfirming }: { isConfirming?: boolean }) {
  const { kavoid } = useActions();
  const isBusy = useSelector(slIsBusy);
  const how = isConfirming ? { isKavoIdConfirm: true, fromLabel: "from_verification" } : {};
  return <IdentityButton isBusy={isBusy} onAction={() => void kavoid.onStartAuth(how)} />;
}
