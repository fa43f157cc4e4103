import type { ViewToken } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Analytics } from "@/services/Analytics";

export type CardReports = ReturnType<typeof createCardReports>;

/** What is told once for each opening of the card, whichever cars are then looked at in it. */
export function createCardReports() {
  const seen = new Set<string>();
  let wasAtEnd = false;
  return {
    onRowsSeen({ viewableItems }: { viewableItems: ViewToken[] }) {
      for (const { key } of viewableItems) {
        if (seen.has(key)) continue;
        seen.add(key);
        Analytics.customEvent(ANALYTICS_EVENT_TYPE.CARD_BLOCK_VIEW, { type: key });
      }
    },
    onEndNear(isLoadingMore: boolean) {
      if (isLoadingMore && !wasAtEnd) Analytics.customEvent(ANALYTICS_EVENT_TYPE.SIMILAR_DOES_NOT_LOAD);
      wasAtEnd = true;
    },
  };
}
