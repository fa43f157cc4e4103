import { linkRole } from "@/platform/accessibility";

/** Props that make a text a link which the app itself opens. */
export const linkProps = (address: string, onPress: () => void) => ({
  ...linkRole(address),
  onPress(event: { preventDefault?(): void }) {
    event.preventDefault?.();
    onPress();
  },
});
