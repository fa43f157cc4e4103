import { createContext } from "react";
import type { faultProps } from "@/platform/accessibility";

/** What the control of a field needs, so that screen readers tell with it what is wrong with its value. */
export const FieldFault = createContext<ReturnType<typeof faultProps> | undefined>(undefined);
