import { useEffect, useEffectEvent, useState } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { ScrollView } from "@/library/UI/ScrollView";
import { isEmpty } from "@/library/Utils/objects";
import { Analytics } from "@/services/Analytics";
import { type BoundGroup, bind } from "@/store/bind";
import { useActions } from "@/store/useActions";
import { cheryActions, teslaActions } from "./actions";
import { type Brand, brands } from "./brands";
import { Advantages } from "./components/Advantages";
import { Cars } from "./components/Cars";
import { Header } from "./components/Header";
import { NoModel } from "./components/NoModel";
import { type BrandLanding, slLanding } from "./content";

interface LandingProps extends BoundGroup<typeof teslaActions> {
  brand: Brand;
  landing: BrandLanding;
}

/** A page about the new cars of one brand. Whatever is pressed leads to the manager who takes orders for them. */
function Landing({ brand, landing, onLeaveRequest, onBackToSearch }: LandingProps) {
  const styles = useStyles(createStyles);
  useEffect(() => {
    Analytics.customEvent(brand.showEvent);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.BUY_USERS);
  }, [brand]);

  if (isEmpty(landing)) {
    return (
      <Screen title={brand.name} onBack={() => void onBackToSearch()}>
        <ContentToCome />
      </Screen>
    );
  }
  const { header, advantages, cars, noModel } = landing;
  return (
    <Screen isList title={brand.name} onBack={() => void onBackToSearch()}>
      <ScrollView contentContainerStyle={styles.content}>
        {header ? (
          <Header
            {...header}
            pictureHeight={brand.pictureHeight}
            onPressButton={() => void onLeaveRequest({ type: "main", model: "" })}
          />
        ) : null}
        {advantages ? <Advantages list={advantages} /> : null}
        {cars ? (
          <Cars
            {...cars}
            details={brand.details}
            onPressButton={(model) => void onLeaveRequest({ type: "model", model })}
          />
        ) : null}
        {noModel ? (
          <NoModel {...noModel} onPressButton={() => void onLeaveRequest({ type: "noModel", model: "" })} />
        ) : null}
      </ScrollView>
    </Screen>
  );
}

/** The start loads what the pages say, but may not have got it yet. */
function ContentToCome() {
  const { filter } = useActions();
  const { MAIN } = useThemeColors();
  const [state, setState] = useState<"loading" | "failed" | "none">("loading");
  const load = async () => {
    setState("loading");
    setState((await filter.onLoadDictionaryList()) ? "none" : "failed");
  };
  const begin = useEffectEvent(load);
  useEffect(() => void begin(), []);
  if (state === "loading") return <ActivityIndicator size="large" color={MAIN} />;
  if (state === "none") return <Notice title="Здесь пока ничего нет" />;
  return <Notice title="Не удалось загрузить" onRetry={() => void load()} />;
}

function screenOf(brand: Brand, actions: typeof teslaActions) {
  const slContent = slLanding(brand.key);
  return bind((state) => ({ brand, landing: slContent(state) }), actions, brand.key)(BindComponent(Landing));
}

export const TeslaScreen = screenOf(brands.tesla, teslaActions);
export const CheryScreen = screenOf(brands.chery, cheryActions);

const createStyles = (({ simple: { indent } }) => ({
  content: { gap: indent.xl, paddingBottom: 80 },
})) satisfies StyleFactory;
