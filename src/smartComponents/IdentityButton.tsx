import { images, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";

interface IdentityButtonProps {
  /** A login is under way: presses do nothing. */
  isBusy: boolean;
  onAction(): void;
}

/** The button of the identity service. */
export function IdentityButton({ isBusy, onAction }: IdentityButtonProps) {
  const { KAVO } = useThemeColors();
  return (
    <Button
      main
      color={KAVO}
      icon={images.IC_LOGO_KAVO}
      iconStyle={{ width: 26, height: 26 }}
      text="Войти по Каво ID"
      isLoadBar={isBusy}
      onAction={() => {
        if (!isBusy) onAction();
      }}
    />
  );
}
