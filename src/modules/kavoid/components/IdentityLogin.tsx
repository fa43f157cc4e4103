import { useSelector } from "react-redux";
import { IdentityButton } from "@/smartComponents/IdentityButton";
import { slIsSigningIn } from "@/store/selectors/user";
import { useActions } from "@/store/useActions";

/** Signs in by the identity service. `isConfirming`: proves whose the account of the phone number is. */
export function IdentityLogin({ isConfirming }: { isConfirming?: boolean }) {
  const { kavoid } = useActions();
  const isBusy = useSelector(slIsSigningIn);
  const how = isConfirming ? { isKavoIdConfirm: true, fromLabel: "from_verification" } : {};
  return <IdentityButton isBusy={isBusy} onAction={() => void kavoid.onStartAuth(how)} />;
}
