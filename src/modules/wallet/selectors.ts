import { getDate } from "@/library/Utils/dates";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { createSelector } from "@/store/selectors/createSelector";
import { slGetFlyersForPlace } from "@/store/selectors/flyers";
import type { RootState } from "@/store/types";

function showAmount(amount: number): string {
  const sign = amount < 0 ? "-" : "+";
  return `${amount === 0 ? "" : sign}${formatNumber(Math.abs(amount))}${NO_BREAK_SPACE}₽`;
}

export const slTransactionHistory = createSelector([({ wallet }: RootState) => wallet.history], (history) =>
  history.map(({ id, createdAt, description, amount }) => ({
    id,
    date: getDate(createdAt, "DD.MM.YYYY"),
    name: description,
    amount: amount === undefined ? "" : showAmount(amount),
  })),
);
export type WalletTransactionRow = ReturnType<typeof slTransactionHistory>[number];

const slWalletFlyers = slGetFlyersForPlace("wallet");
type Flyer = ReturnType<typeof slWalletFlyers>[number];

/** By position. Of two that want the same one, the less weighty is shown. */
export const slFlyerForWallet = createSelector(
  [slWalletFlyers],
  (flyers): Record<string, Flyer | undefined> => Object.fromEntries(flyers.map((flyer) => [flyer.position, flyer])),
);
