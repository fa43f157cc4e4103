import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { Animated, View } from "react-native";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Notice } from "@/library/UI/Notice";
import type { ScreenInstance } from "@/platform/navigator/types";
import { useAddress } from "@/platform/navigator/useAddress";
import { FirstScreen } from "@/services/FirstScreen";
import { type BoundProps, bind } from "@/store/bind";
import { slIsAuth } from "@/store/selectors/user";
import type { RootState } from "@/store/types";
import { infocarActions } from "./actions";
import { CardContent } from "./components/CardContent";
import { CardHeader } from "./components/CardHeader";
import { DummyScreen } from "./components/DummyScreen";
import { createCardReports } from "./components/reports";
import { isSameCar, slCardState, slCarPath, slIsOwnAd } from "./shown";
import { INFOCAR_LOAD_INFO } from "./types";

const select = (state: RootState) => ({
  cardState: slCardState(state),
  isLoading: state.loaded[INFOCAR_LOAD_INFO],
  openCarId: state.searcher.openCarId,
  opening: state.searcher.opening,
  isKnown: state.searcher.knownCar !== undefined,
  path: slCarPath(state),
  hasOwnerLeft: slIsOwnAd(state) && !slIsAuth(state),
});

interface InfocarProps extends BoundProps<ReturnType<typeof select>, typeof infocarActions> {
  ref?: Ref<Partial<ScreenInstance>>;
  modification?: "ad" | "first" | "push" | "simple";
  /** Of the user's own ad. */
  uuid?: string;
  car_id?: number | string;
  onBack(): void;
}

/** All about one car. Another one may take its place while the screen stands. */
function Infocar({
  ref,
  cardState,
  isLoading,
  openCarId,
  opening,
  isKnown,
  path,
  hasOwnerLeft,
  modification,
  uuid,
  car_id,
  onBack,
  ...actions
}: InfocarProps) {
  const styles = useStyles(createStyles);
  const [scrollOffset] = useState(() => new Animated.Value(0));
  const [reports] = useState(createCardReports);
  useAddress(modification === "ad" ? undefined : path);

  const load = () => {
    const isAd = modification === "ad" && car_id !== undefined && isSameCar(uuid, openCarId);
    void (isAd ? actions.onLoadAdInfo({ uuid, car_id }) : actions.onLoadInfo());
  };
  // Some screens that open over the card take its car away.
  const wasCovered = useRef(false);
  useImperativeHandle(ref, () => ({
    componentDidDisappear() {
      wasCovered.current = true;
    },
    componentDidAppear() {
      if (wasCovered.current && cardState === "loading" && !isLoading) load();
    },
  }));
  const begin = useEffectEvent(load);
  // A link that comes while something lies over the card changes its car, and finds the card open already.
  const followed = useRef(opening);
  const follow = useEffectEvent((latest: typeof opening) => {
    if (latest === followed.current) return;
    followed.current = latest;
    if (cardState === "loading" && !isLoading) load();
  });
  const forgetPayment = useEffectEvent(() => void actions.onCreditCarCalculate({}));
  useEffect(() => {
    begin();
    return () => forgetPayment();
  }, []);
  useEffect(() => follow(opening), [opening]);
  const leave = useEffectEvent(onBack);
  useEffect(() => {
    if (hasOwnerLeft) leave();
  }, [hasOwnerLeft]);
  const hasEnded = cardState !== "loading";
  useEffect(() => {
    if (hasEnded) FirstScreen.stands.reach();
  }, [hasEnded]);

  const isPartial = cardState === "loading" && isKnown;
  return (
    <View style={styles.screen}>
      <CardHeader isReady={cardState === "shown"} screenScrollOffset={scrollOffset} onBack={onBack} />
      {cardState === "loading" && !isKnown && <DummyScreen />}
      {cardState === "failed" && (
        <View style={styles.failure}>
          <Notice title="Не удалось загрузить объявление" onRetry={load} />
        </View>
      )}
      {cardState === "missing" && (
        <View style={styles.failure}>
          <Notice
            title="Объявление снято с публикации"
            text="Попробуйте подобрать подходящее авто среди наших предложений"
          />
          <Button
            main
            text="Подобрать автомобиль"
            containerStyle={styles.wayOn}
            onAction={() => void actions.onOpenListCar()}
          />
        </View>
      )}
      {(cardState === "shown" || isPartial) && (
        <CardContent key={opening} isPartial={isPartial} scrollOffset={scrollOffset} reports={reports} />
      )}
    </View>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  screen: { flex: 1, overflow: "hidden", backgroundColor: color.BACKGROUND_CONTRAST },
  failure: { flex: 1, justifyContent: "center" },
  wayOn: { marginHorizontal: indent.xl },
})) satisfies StyleFactory;

export const InfocarScreen = bind(select, infocarActions, "infocar")(BindComponent(Infocar));

declare module "@/feature/screens" {
  interface Screens {
    infocar: typeof InfocarScreen;
  }
}
