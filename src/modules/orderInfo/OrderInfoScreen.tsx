import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { useSelector } from "react-redux";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Blocks } from "@/library/UI/Blocks";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { Button } from "@/library/UI/Button";
import { Screen } from "@/library/UI/Screen";
import { ScrollView } from "@/library/UI/ScrollView";
import { Told } from "@/library/UI/Told";
import { useTimer } from "@/library/UI/useTimer";
import { appState } from "@/platform/appState";
import { navigator } from "@/platform/navigator";
import type { ScreenInstance } from "@/platform/navigator/types";
import { useAddress } from "@/platform/navigator/useAddress";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { orderInfoActions } from "./actions";
import { ErrorInfo, Loading, StatusWaiter } from "./components/states";
import { slOrderInfo } from "./selectors";
import { ORDER_INFO_LOAD_LEGAL_TEXTS } from "./types";
import { useOrder } from "./useOrder";

const REFRESH_MS = 500;

const select = ({ orderInfo, loaded, dictionaries }: RootState) => ({
  orderId: orderInfo.orderId ?? "",
  isBackRedirect: Boolean(orderInfo.isBackRedirect),
  isLoadingLegals: Boolean(loaded[ORDER_INFO_LOAD_LEGAL_TEXTS]) && !dictionaries.legalTexts,
});

interface OrderInfoProps extends BoundProps<ReturnType<typeof select>, typeof orderInfoActions> {
  ref?: Ref<Partial<ScreenInstance>>;
}

/** An order that is to be paid, and what became of it. */
function OrderInfo({ ref, orderId, isBackRedirect, isLoadingLegals, ...actions }: OrderInfoProps) {
  const { shortOrderInfo, orderErrorCode, hasFailed, isFetching, isPending, refetch } = useOrder(
    orderId,
    isBackRedirect,
  );
  const { end, infoBlocks, actionBlocks } = useSelector((state: RootState) =>
    slOrderInfo(state, { orderId, shortOrderInfo, orderErrorCode }),
  );
  const [isPaying, setPaying] = useState(false);
  useAddress(orderId ? `/payment-details?mdOrder=${orderId}${isBackRedirect ? "&r=true" : ""}` : undefined);
  const isWaiting = isBackRedirect && !orderErrorCode;
  const { refresh } = useRefresh(refetch);
  // The first load has only just begun. A second one would take the button away from under the user's finger.
  const wasCovered = useRef(false);
  useImperativeHandle(ref, () => ({
    componentDidDisappear() {
      wasCovered.current = true;
    },
    componentDidAppear() {
      if (wasCovered.current) refresh();
    },
  }));

  const begin = useEffectEvent(() => {
    Analytics.sendEvent.paymentLanding.viewOrderInfo();
    void actions.onGetAddInfo();
  });
  useEffect(() => begin(), []);

  const pay = async () => {
    setPaying(true);
    // An order that can't be paid may have been paid already, or have come to its end.
    await actions.onPay({ orderId, shortOrderInfo }).catch(refresh);
    setPaying(false);
  };
  // Of an order that can't be paid any more only a manager knows how to go on.
  const { supportChat } = Config.config.deeplink.link;
  const content = () => {
    if (orderId === "" || hasFailed) return <ErrorInfo onRepeat={refetch} />;
    if (isWaiting) return <StatusWaiter />;
    if (isPending || isLoadingLegals) return <Loading />;
    const isLoadBar = isFetching || isPaying;
    return (
      <>
        <Told text={end} />
        <ScrollView style={styles.info} contentContainerStyle={styles.end}>
          <Blocks id="orderInfo" blocks={infoBlocks} />
        </ScrollView>
        {orderErrorCode && orderErrorCode !== "PaymentSuccess" && supportChat ? (
          <BottomToolPanel positionAbsolute={false}>
            <Button main text="Связаться с менеджером" onAction={() => void Deeplink.onLinking(supportChat)} />
          </BottomToolPanel>
        ) : null}
        {actionBlocks.length > 0 ? (
          <BottomToolPanel positionAbsolute={false} contentStyle={styles.panel}>
            <Blocks
              id="orderAction"
              blocks={actionBlocks.map((block) => ({ ...block, isLoadBar, btnStyle: styles.button }))}
              onActionBtn={() => void pay()}
            />
          </BottomToolPanel>
        ) : null}
      </>
    );
  };
  const styles = useStyles(createStyles);
  const loading = isFetching || isLoadingLegals || isWaiting;
  return (
    <Screen
      isList
      title="Детали заказа"
      header={loading ? { rightItem: { loading } } : undefined}
      onBack={() => void actions.onClose()}
    >
      {content()}
    </Screen>
  );
}

/** Asks anew when the user comes back to the order: from a login, from the page where he pays, from another app. */
function useRefresh(refetch: () => unknown) {
  const timer = useTimer();
  const refresh = () => timer.start(refetch, REFRESH_MS);
  const refreshLatest = useEffectEvent(refresh);
  useEffect(() => {
    const ends = [
      navigator.on("modalDismissed", () => refreshLatest()),
      appState.listen((state) => state === "active" && refreshLatest()),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, []);
  return { refresh };
}

const createStyles = (({ simple: { indent } }) => ({
  info: { flex: 1 },
  end: { paddingBottom: indent.l },
  // Blocks have their margins at the sides, all but the button.
  panel: { marginTop: 0, marginHorizontal: 0 },
  button: { marginHorizontal: indent.l },
})) satisfies StyleFactory;

export const OrderInfoScreen = bind(select, orderInfoActions, "orderInfo")(BindComponent(OrderInfo));
