import { useState } from "react";
import { Keyboard } from "react-native";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { geoRadiusList } from "@/library/constants/cars";
import { SearchFormClearType } from "@/library/constants/filter";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Notice } from "@/library/UI/Notice";
import { Placeholder } from "@/library/UI/Placeholder";
import { ScrolledRadioButton } from "@/library/UI/ScrolledRadioButton";
import { Text } from "@/library/UI/Text";
import { TreeList } from "@/library/UI/TreeList";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import { radiusFor } from "../components/radius";
import type { FilterRouteProps } from "../routes";
import { type CityItem, type FoundPlace, slFilterCities, slSearchRegions } from "../selectors/places";
import type { Place, RegionValue } from "../types";
import { CheckRow, type Chosen, ChosenContext, withToggled } from "./chosen";
import { createClearListAnalyticsEvent, FilterBottomPanel, FilterListHeader, ListPage } from "./chrome";
import { SearchField, SearchViewTransition, useListSearch } from "./search";

interface Choice {
  /** None stands for the whole country. */
  cities: Chosen<Place>;
  radius?: number;
}

/** One line is drawn ahead: the fewer there are, the sooner the list opens. */
const AHEAD = 48;

/** Ids that stand for the whole country. */
const EVERYWHERE = ["all", "0"];
const NOWHERE: Chosen<Place> = new Map();

const initSelectMap = ({ regionList = {} }: RegionValue = {}): Chosen<Place> =>
  new Map(
    Object.entries(regionList)
      .filter(([id]) => !EVERYWHERE.includes(id))
      .map(([id, place]) => [id, { id, ...place }]),
  );

const toRegion = (cities: Chosen<Place>): RegionValue => ({ regionList: Object.fromEntries(cities) });

/** A radius is drawn around a single city. One that no longer fits is forgotten. */
const withRadius = ({ cities, radius }: Choice): Choice => ({ cities, radius: radiusFor(toRegion(cities), radius) });

/** Those that are marked come first. */
const sortSelectedItems = (cities: readonly CityItem[], marked: Chosen<Place>) => [
  ...cities.filter(({ id }) => marked.has(id)),
  ...cities.filter(({ id }) => !marked.has(id)),
];

const isNamed = ({ title, regionTitle }: FoundPlace, text: string) =>
  title.toLowerCase().includes(text) || regionTitle.toLowerCase().includes(text);

/** Chooses the cities to search in, and how far around a single one. */
export function GeoScreen({ currentValue, radiusId, onChange, stack }: FilterRouteProps<"Geo">) {
  const styles = useStyles(createStyles);
  const { filter } = useActions();
  const { citiesList } = useSelector(slFilterCities);
  const [{ cities, radius }, setChoice] = useState(() =>
    withRadius({ cities: initSelectMap(currentValue), radius: radiusId }),
  );
  const { found, ...search } = useListSearch({ items: useSelector(slSearchRegions), isMatch: isNamed });

  // A tick moves no line. Only a new list, or a city that was searched for, sorts them.
  const [order, setOrder] = useState({ citiesList, marked: cities });
  if (order.citiesList !== citiesList) setOrder({ citiesList, marked: cities });
  const lines = sortSelectedItems(citiesList, order.marked);

  const tick = ({ id, region_id, city_id, title, type }: CityItem, isChosen: boolean) => {
    if (isChosen) {
      const city = { id, region_id, city_id, title };
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.SEARCH_FROM_REGION_SELECT, { type: city });
    }
    setChoice((before) =>
      withRadius({ ...before, cities: withToggled(before.cities, { id, region_id, city_id, title, type }) }),
    );
  };
  const pick = (place: FoundPlace) => {
    const next = new Map([...cities, ...place.cities.map((city) => [city.id, city] as const)]);
    setChoice(withRadius({ cities: next, radius }));
    setOrder({ citiesList, marked: next });
    search.clear();
    Keyboard.dismiss();
  };
  const clear = () => {
    setChoice({ cities: NOWHERE });
    search.clear();
    // One counts cleared lists, the other cleared regions.
    createClearListAnalyticsEvent(SearchFormClearType.Region);
    createClearListAnalyticsEvent(SearchFormClearType.Region);
  };
  const submit = () => {
    const region = toRegion(cities);
    void filter.onSetRegionUser({ region, radius });
    onChange(region, radius);
    stack.pop();
  };
  return (
    <ListPage>
      <FilterListHeader title="Город" handleBack={stack.pop} onClear={clear} />
      <SearchField search={search} placeholder="Город или населенный пункт" type={SearchFormClearType.Region} />
      <ChosenContext value={cities}>
        <SearchViewTransition
          state={search.state}
          renderInitialState={() => (
            <TreeList
              dataMap={lines}
              renderAheadOffset={AHEAD}
              renderNode={({ item }) => (
                <CheckRow item={item} accessibilityLabel={al("treeList", "btn", "parentItem")} onToggle={tick} />
              )}
              renderScrollHeader={() => (
                <Button style={[styles.line, styles.country]} onAction={clear}>
                  <Text i18n style={styles.link}>
                    Вся Россия
                  </Text>
                </Button>
              )}
              renderEmpty={() => <CitiesToCome />}
            />
          )}
          renderSearchingState={() => (
            <TreeList
              dataMap={found}
              renderAheadOffset={AHEAD}
              renderNode={({ item }) => <PlaceLine place={item} onPick={pick} />}
              renderEmpty={() => (
                <Notice
                  image={images.IMG_GEO}
                  title="Не нашли свой населенный пункт?"
                  text="Выберите ближайший крупный город, и мы покажем объявления поблизости."
                />
              )}
            />
          )}
        />
      </ChosenContext>
      {radius === undefined ? null : (
        <ScrolledRadioButton
          items={geoRadiusList}
          selectedId={radius}
          accessibilityLabel={al("filter", "geo", "radius")}
          listContainerStyle={styles.radius}
          onSelect={(id) => setChoice({ cities, radius: id })}
        />
      )}
      <FilterBottomPanel submitLabel="Выбрать" onSubmit={submit} />
    </ListPage>
  );
}

function PlaceLine({ place, onPick }: { place: FoundPlace; onPick(place: FoundPlace): void }) {
  const styles = useStyles(createStyles);
  return (
    <Button style={[styles.line, styles.place]} onAction={() => onPick(place)}>
      <Text numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
        {place.title}
      </Text>
      {place.type === "city" ? (
        <Text numberOfLines={1} ellipsizeMode="tail" style={styles.region}>
          {place.regionTitle}
        </Text>
      ) : null}
    </Button>
  );
}

/** Stands in for the cities until they are loaded. */
function CitiesToCome() {
  const styles = useStyles(createStyles);
  return (
    <Placeholder>
      {(["60%", "40%", "50%"] as const).map((width) => (
        <View key={width} style={[styles.line, styles.waiting]}>
          <View style={[styles.bar, { width }]} />
        </View>
      ))}
    </Placeholder>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent, itemHeight, lineHeight } }) => ({
  line: { height: itemHeight.m, justifyContent: "center" },
  place: { flex: 1 },
  country: { marginHorizontal: indent.l },
  link: { fontSize: fontSize.m, color: color.MAIN },
  title: { fontSize: fontSize.m, color: color.TEXT },
  region: { fontSize: fontSize.xs, lineHeight: lineHeight.xs, color: color.TEXT_MEDIUM },
  waiting: { paddingHorizontal: indent.l },
  bar: { height: lineHeight.s, borderRadius: borderRadius.xs, backgroundColor: color.DUMMY },
  radius: { paddingHorizontal: indent.l, paddingTop: indent.m },
})) satisfies StyleFactory;
