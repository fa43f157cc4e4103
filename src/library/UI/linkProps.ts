import { linkRole } from "@/platform/accessibility";

/** What makes a text a link whose address the app itself opens. */
export const linkProps = (address: string, onPress: () => void) => ({
  ...linkRole(address),
  onPress(event: { preventDefault?(): void }) {
    event.preventDefault?.();
    onPress();
  },
});
