import { useEffect } from "react";
import { useSelector } from "react-redux";
import type { Car, ServerFilter } from "@/api";
import { AccessLayer } from "@/library/AccessLayer";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { FirstScreen } from "@/services/FirstScreen";
import { Kavoscope } from "@/services/Kavoscope";
import { Banners } from "@/smartComponents/Banners";
import { useActions } from "@/store/useActions";
import { type Category, slCategories } from "../../selectors";
import type { MainBanner } from "../../types";
import { Compilations } from "./Compilations";
import { DummyCompilations } from "./DummyCompilations";
import { useFirstThenAll } from "./useFirstThenAll";

const { MAIN_CATEGORY_CLICKED_ON_AUTO, MAIN_CATEGORY_CLICKED_ON_ALLCARS } = ANALYTICS_EVENT_TYPE;

function report(event: string, compilation: string): void {
  Analytics.customEvent(event, { type: compilation });
  Kavoscope.report(event, compilation);
}

const isRun = (category: Category) => Array.isArray(category);

function BannerGroup({ banners }: { banners: MainBanner[] }) {
  const styles = useStyles(createStyles);
  return (
    <AccessLayer>
      <View style={styles.banners}>
        <Banners banners={banners} />
      </View>
    </AccessLayer>
  );
}

/** The cars that the product has picked, with its offers between them. */
export function Categories() {
  const styles = useStyles(createStyles);
  const categories = useFirstThenAll(useSelector(slCategories), 1);
  const { search } = useActions();
  const hasCars = categories.some(isRun);
  useEffect(() => {
    if (hasCars) FirstScreen.tell();
  }, [hasCars]);

  const openCar = (uuid: string, eventName: string, car: Car) => {
    report(MAIN_CATEGORY_CLICKED_ON_AUTO, eventName);
    void search.onOpenCar({ id: uuid, targetCar: car });
  };
  const openAll = (compilation: { filter: ServerFilter; eventName: string; promoModal?: string }) => {
    report(MAIN_CATEGORY_CLICKED_ON_ALLCARS, compilation.eventName);
    void search.onOpenCompilation(compilation);
  };

  return (
    <View late isShow>
      {!hasCars && (
        <>
          <DummyCompilations style={styles.run} />
          <DummyCompilations style={styles.run} />
        </>
      )}
      {categories.map((category) =>
        Array.isArray(category) ? (
          <Compilations
            key={category.map(({ filter }) => filter.name).join("+")}
            data={category}
            style={styles.run}
            onCardPress={openCar}
            onFilterPress={openAll}
            onBannerPress={() => void search.onBannerPress()}
          />
        ) : (
          <BannerGroup
            key={`banners/${category.banners.map(({ alias }) => alias).join("+")}`}
            banners={category.banners}
          />
        ),
      )}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  run: { marginTop: 20 },
  banners: { marginVertical: indent.xs },
})) satisfies StyleFactory;
