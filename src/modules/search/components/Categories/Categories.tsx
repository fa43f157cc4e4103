import { startTransition, useEffect, useState } from "react";
import { useSelector } from "react-redux";
import type { Car, ServerFilter } from "@/api";
import { isShown } from "@/feature";
import { AccessLayer } from "@/library/AccessLayer";
import { ANALYTICS_EVENT_TYPE, type EventName } from "@/library/constants/analytics";
import { Section } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { View } from "@/library/UI/View";
import { untilIdle } from "@/platform/idle";
import { Analytics } from "@/services/Analytics";
import { FirstScreen } from "@/services/FirstScreen";
import { Kavoscope } from "@/services/Kavoscope";
import { Banners } from "@/smartComponents/Banners";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { type HomeRow, isOffers, slHomeRows } from "../../selectors";
import { SEARCH_SCREEN_SCROLL_TRACKER, useLateEntry } from "../../viewport";
import { HomeSection } from "../HomeSection";
import { Compilation } from "./Compilation";
import { DummyCompilation } from "./DummyCompilation";
import { useFirstScreen } from "./useFirstScreen";

const { MAIN_CATEGORY_CLICKED_ON_AUTO, MAIN_CATEGORY_CLICKED_ON_ALLCARS } = ANALYTICS_EVENT_TYPE;

function report(event: EventName, compilation: string): void {
  Analytics.customEvent(event, { type: compilation });
  Kavoscope.report(event, compilation);
}

function Row({ row, onFirstPhoto }: { row: HomeRow; onFirstPhoto?(): void }) {
  const styles = useStyles(createStyles);
  const { search } = useActions();
  if (isOffers(row)) {
    return (
      <AccessLayer>
        <View style={styles.offers}>
          <HomeSection part="offers">
            <Banners banners={row.banners} />
          </HomeSection>
        </View>
      </AccessLayer>
    );
  }
  const openCar = (uuid: string, eventName: string, car: Car) => {
    report(MAIN_CATEGORY_CLICKED_ON_AUTO, eventName);
    void search.onOpenCar({ id: uuid, targetCar: car });
  };
  const openAll = (compilation: { filter: ServerFilter; eventName: string; promoModal?: string }) => {
    report(MAIN_CATEGORY_CLICKED_ON_ALLCARS, compilation.eventName);
    void search.onOpenCompilation(compilation);
  };
  return (
    <Section onRetry={() => void search.onTryAgain({ part: "cars" })}>
      <Compilation
        data={row}
        onFirstPhoto={onFirstPhoto}
        onCardPress={openCar}
        onFilterPress={openAll}
        onBannerPress={() => void search.onBannerPress()}
      />
    </Section>
  );
}

const keyOf = (row: HomeRow) => (isOffers(row) ? "offers" : `cars/${row.filter.name}`);

/** The rest of the start waits no longer for the cars, and then for the first photo. */
const MOST_WAIT_MS = 2000;
/** A loaded photo is painted before the rest of the start takes the page's time. */
const PAINT_MS = 50;

/** Who has come by a link to a car waits for that: its card tells. */
const tell = () => {
  if (!isShown("infocar")) FirstScreen.stands.reach();
};
const tellOncePainted = () => void setTimeout(tell, PAINT_MS);

/** The first of the rows of cars that the product has picked. */
export function FirstCategory() {
  const styles = useStyles(createStyles);
  const { first } = useSelector(slHomeRows);
  const hasEnded = useSelector(({ home }: RootState) => home.cars !== undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the photo is waited for from when the cars have come
  useEffect(() => {
    const timer = setTimeout(tell, MOST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [hasEnded]);
  return (
    <View style={styles.first}>
      <HomeSection part="cars" isEmpty={first.length === 0} placeholder={<DummyCompilation />}>
        {first.map((row) => (
          <Row key={keyOf(row)} row={row} onFirstPhoto={tellOncePainted} />
        ))}
      </HomeSection>
    </View>
  );
}

/**
 * How many of the rows to draw: each one when there is time for it, since nobody sees them yet. Once all have been drawn,
 * changes are drawn at once, and no row loses its place.
 */
function useOneByOne(count: number, isTime: boolean): number {
  const [drawn, setDrawn] = useState(0);
  useEffect(() => {
    if (!isTime || count === 0 || drawn > count) return;
    let isNeeded = true;
    void untilIdle().then(() => {
      if (isNeeded) startTransition(() => setDrawn(drawn < count ? drawn + 1 : Number.POSITIVE_INFINITY));
    });
    return () => {
      isNeeded = false;
    };
  }, [count, drawn, isTime]);
  return drawn;
}

/** The rows that lie below the first screen, with the product's offers between them. */
export function OtherCategories() {
  const { first, others } = useSelector(slHomeRows);
  const isLoading = useSelector(({ home }: RootState) => home.cars === undefined);
  const drawn = useOneByOne(others.length, useFirstScreen());
  const { place, isIn } = useLateEntry(SEARCH_SCREEN_SCROLL_TRACKER, others.some(isOffers), drawn === 0);
  const rows = isIn ? others : others.filter((row) => !isOffers(row));
  const isComplete = drawn >= rows.length && (first.length > 0 || !isLoading);
  return (
    <View ref={place}>
      {rows.slice(0, drawn).map((row) => (
        <Row key={keyOf(row)} row={row} />
      ))}
      {isComplete ? null : <DummyCompilation />}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  first: { marginTop: indent.l },
  offers: { marginVertical: indent.xs, marginBottom: indent.xl },
})) satisfies StyleFactory;
