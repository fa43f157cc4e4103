import type { KeyboardEvent } from "react";

/** Properties that tell a focused view, or one around it, of pressed keys. A key that is taken does nothing else. */
export const keyProps = (onKey: (key: string) => boolean) => ({
  onKeyDown(event: KeyboardEvent) {
    if (event.altKey || event.ctrlKey || event.metaKey || !onKey(event.key)) return;
    event.preventDefault();
    event.stopPropagation();
  },
});
