import { createContext, useContext } from "react";
import type { CustomToastHandle } from "@/library/UI/CustomToast";
import type { WidgetId } from "../widgets";

/** What a row may ask of the card around it. */
interface CardHost {
  /** Scrolls until the row stands below the header. */
  scrollTo(id: WidgetId): void;
  /** Keeps the card from scrolling while something in a row is dragged. */
  holdScroll(isHeld: boolean): void;
  openBuyout(): void;
  /** The offers of a loan, in a sheet; `type` is that of the flyer that leads there. */
  openCreditModal(type?: string): void;
  showToast: CustomToastHandle["handleOpen"];
}

export const CardHostContext = createContext<CardHost | undefined>(undefined);

export function useCardHost(): CardHost {
  const host = useContext(CardHostContext);
  if (!host) throw new Error("A row of the car's card is drawn outside of the card");
  return host;
}
