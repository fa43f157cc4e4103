import { createContext, useContext } from "react";
import type { FormStore } from "@/library/UI/Form";
import type { EventParams } from "@/services/Analytics";
import type { CreditFormValues } from "./formValues";
import type { ButtonBlock } from "./formView";

/** What the blocks of a form share. */
export interface CreditStore {
  /** Of the widget, as long as it stands: its forms send one request at a time. */
  widget: string;
  form: FormStore<CreditFormValues>;
  /** The figures are being calculated. */
  isLoading: boolean;
  onSwipeStart(): void;
  onSwipeCancel(): void;
  /** A field holds a number that can't be had, and is corrected when it is left. */
  onMistype(field: string, isWrong: boolean): void;
  onSendAnalytics(params: EventParams): void;
  onSubmit(button: ButtonBlock): Promise<void>;
}

export const CreditStoreContext = createContext<CreditStore | undefined>(undefined);

export function useCreditStoreContext(): CreditStore {
  const store = useContext(CreditStoreContext);
  if (!store) throw new Error("A block of a credit form is drawn outside of its form");
  return store;
}
