import { useSelector } from "react-redux";
import { images, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { KAVOID_STEP_ONE, KAVOID_STEP_TWO } from "../types";

const slIsBusy = ({ loaded }: RootState) => Boolean(loaded[KAVOID_STEP_ONE] || loaded[KAVOID_STEP_TWO]);

/** Signs in by the identity service. `isConfirming`: proves whose the account of the phone number is. */
export function IdentityButton({ isConfirming }: { isConfirming?: boolean }) {
  const { kavoid } = useActions();
  const isBusy = useSelector(slIsBusy);
  const { KAVO } = useThemeColors();
  const how = isConfirming ? { isKavoIdConfirm: true, fromLabel: "from_verification" } : {};
  return (
    <Button
      main
      color={KAVO}
      icon={images.IC_LOGO_KAVO}
      iconStyle={{ width: 26, height: 26 }}
      text="Войти по Каво ID"
      isLoadBar={isBusy}
      onAction={() => {
        if (!isBusy) void kavoid.onStartAuth(how);
      }}
    />
  );
}
