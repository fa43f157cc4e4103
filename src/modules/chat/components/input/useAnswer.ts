import { safeCall } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import type { ChatAction } from "../../view";

const PRESS_MS = 1000;

/** Runs what a button of a bot stands for, once however often it is pressed. */
export function useAnswer(place: string) {
  const { chat } = useActions();
  return ({ text, methodName, arg, analyticsEvent }: ChatAction) =>
    safeCall(
      `${place}_${text}`,
      () => {
        if (methodName === "onOpenKavoId") void chat.onOpenKavoId();
        else if (arg) void chat.onAnswerBot(arg);
        if (analyticsEvent) Analytics.namedEvent(analyticsEvent);
      },
      PRESS_MS,
    );
}
