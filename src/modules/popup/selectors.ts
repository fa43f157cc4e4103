import { slPopupFlyer, toBlocks } from "@/smartComponents/contentBlocks";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

/** All pages by their names, which links may write in any case. */
const slPopups = createSelector(
  [({ promo }: RootState) => promo.popupsV2, slPopupFlyer],
  (popups, flyer) =>
    new Map(
      popups.map(({ id, alias, serviceName, blocks }) => {
        const name = alias || String(id ?? "");
        return [name.toLowerCase(), { id: name, serviceName, blocks: toBlocks(blocks, flyer) }];
      }),
    ),
);

/** The page that is open; nothing while it isn't known yet. */
export const slCurrentPopup = createSelector(
  [slPopups, ({ promo }: RootState) => promo.currentPopupId],
  (popups, id = "") => popups.get(id.toLowerCase()),
);
