import { type ReactNode, useDeferredValue } from "react";

/** What is out of sight at first: it is drawn once the rest of the screen stands. */
export const Later = ({ children }: { children: ReactNode }) => (useDeferredValue(true, false) ? children : null);
