import { useEffect, useEffectEvent } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { CreditStatus } from "@/library/constants/cars";
import { BindComponent } from "@/library/screens";
import { Button } from "@/library/UI/Button";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { functionLast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { creditFlags } from "@/smartComponents/credits/creditFlags";
import { useUserList } from "@/smartComponents/UserList";
import { type BoundProps, bind } from "@/store/bind";
import {
  type CreditStatusInfo,
  slFinaraCreditRequestStatus,
  slPosCreditRequestStatus,
} from "@/store/selectors/creditStatus";
import type { RootState } from "@/store/types";
import { offersActions } from "./actions";
import { CreditStatusRender } from "./components/CreditStatusRender";
import { Landing } from "./components/Landing";
import { Loading } from "./components/Loading";
import { OFFERS_GET_CREDIT_STATUSES } from "./types";

const select = (state: RootState) => ({
  statusPosInfo: slPosCreditRequestStatus(state),
  statusFinaraInfo: slFinaraCreditRequestStatus(state),
  isLoading: Boolean(state.loaded[OFFERS_GET_CREDIT_STATUSES]),
});

type OffersProps = BoundProps<ReturnType<typeof select>, typeof offersActions>;

const isDecided = ({ status }: CreditStatusInfo) => status === CreditStatus.approved || status === CreditStatus.refused;

const CENTERED = { contentContainerStyle: { flexGrow: 1, justifyContent: "center" } } as const;

const REPORT_MS = 4000;

/** Statuses come one after the other: only what they have settled at is reported. */
function useReport({ statusPosInfo, statusFinaraInfo, isLoading }: ReturnType<typeof select>) {
  const { status } = statusPosInfo;
  const { status: finaraStatus } = statusFinaraInfo;
  const report = useEffectEvent(() => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.SHOW_CREDIT_LANDING_SCREEN, { status, finaraStatus, ...creditFlags() });
  });
  const ask = useEffectEvent(() => {
    if (!isLoading) functionLast("offers_onAnalyticsOpenScreen", () => report(), REPORT_MS);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of a status is a reason to report
  useEffect(() => ask(), [status, finaraStatus]);
}

/** What became of the user's request for a loan; until a bank has decided, the loans that he can ask for. */
function Offers({ onClose, onOpenChat, onGetCreditInfo, ...shown }: OffersProps) {
  useReport(shown);
  const { statusPosInfo, statusFinaraInfo } = shown;
  // A later load takes nothing away: the user may have chosen a loan already.
  const { state, retry } = useUserList({
    requests: [OFFERS_GET_CREDIT_STATUSES],
    onLoad: () => onGetCreditInfo({ isFon: true }),
  });
  const decision = state === "loading" ? undefined : [statusFinaraInfo, statusPosInfo].find(isDecided);
  const frame = { title: "Заявка на автокредит", onBack: () => void onClose() };
  if (!decision) {
    return (
      <Screen {...frame} isList>
        {state === "loading" ? <Loading /> : null}
        {state === "known" ? <Landing /> : null}
        {state === "failed" ? <Notice title="Не удалось загрузить" onRetry={retry} /> : null}
      </Screen>
    );
  }
  const { status, link } = decision;
  return (
    <Screen
      {...frame}
      scroll={CENTERED}
      bottom={<Button main text="Связаться с менеджером" onAction={() => void onOpenChat({ status, link })} />}
    >
      <CreditStatusRender statusInfo={decision} />
    </Screen>
  );
}

export const OffersScreen = bind(select, offersActions, "offers")(BindComponent(Offers));
