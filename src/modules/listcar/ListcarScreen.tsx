import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import type { FlatList as PlainFlatList, ViewToken } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import { BindComponent, Section } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { CustomToast, type CustomToastHandle } from "@/library/UI/CustomToast";
import { FlatList } from "@/library/UI/FlatList";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { useBottomInset } from "@/library/UI/useBottomInset";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { useAddress } from "@/platform/navigator/useAddress";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { Analytics } from "@/services/Analytics";
import { CardsToCome, isNewCard } from "@/smartComponents/CarCard";
import { CreditModal, type CreditModalHandle, creditFlags } from "@/smartComponents/credits";
import { type BoundProps, bind } from "@/store/bind";
import type { CarRow, ListingRow } from "@/store/selectors/cars/lists";
import { listcarActions } from "./actions";
import { EmptyNotice } from "./components/EmptyNotice";
import { FILTER_SHEET_ROOM, FilterSheet } from "./components/FilterSheet";
import { VIEWS } from "./components/Flyers";
import { PromoModal } from "./components/PromoModal";
import { Row } from "./components/Row";
import { Sort } from "./components/Sort";
import { slListing } from "./selectors";

type ListingProps = BoundProps<ReturnType<typeof slListing>, typeof listcarActions>;

const EVENT = ANALYTICS_EVENT_TYPE;
const TOAST_MS = 5000;
/** Longer than pages are held apart. */
const AGAIN_MS = 2100;
const keyOf = ({ itemType, id }: ListingRow) => `${itemType}-${id}`;

/** The offers that a search finds. */
function Listing(props: ListingProps) {
  const { totalCars, aboutTotalCars, listItems, filter, spots, sortType, isLoadRefresh, firstPage } = props;
  const styles = useStyles(createStyles);
  const list = useRef<PlainFlatList<ListingRow>>(null);
  const toast = useRef<CustomToastHandle>(null);
  const credit = useRef<CreditModalHandle>(null);
  const [isSortShown, setSortShown] = useState(false);
  useAddress(props.path);
  const hasCars = listItems[0]?.itemType === "listAuto";
  const isWaiting = !hasCars && (isLoadRefresh || !firstPage);

  const reload = () => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
    void props.onLoadCarsInit();
  };
  const loadNew = useEffectEvent(() => {
    toast.current?.handlerClose();
    // They belong to the search before, which a link may have replaced under them.
    setSortShown(false);
    credit.current?.closeModal();
    reload();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new search begins at its first page
  useEffect(() => loadNew(), [filter]);
  // The user may have scrolled on through the cars that stood here before.
  useLayoutEffect(() => {
    if (firstPage) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [firstPage]);

  // What comes near the end while another page is loading asks again after it: there may be nothing left to scroll.
  const again = useTimer();
  const shown = useRef({ bottom: 0, length: 0 });
  const loadNext = () => {
    void props.onLoadCars();
    again.start(() => {
      if (shown.current.bottom + 1 >= shown.current.length) void props.onLoadCars();
    }, AGAIN_MS);
  };

  useBackKey(() => {
    void props.onBackPress();
    return true;
  });

  const recommendationsAt = listItems.findIndex(({ itemType }) => itemType === "recommendationsTitle") + 1;
  const presses = useLatest({
    onPressCard(row: CarRow) {
      const isRecommended = row.itemType === "recommendationAuto";
      void props.onOpenCar({
        idCar: row.uuid,
        index: listItems.indexOf(row) - (isRecommended ? recommendationsAt : 0),
        fromLabel: isRecommended ? PlaceApp.fromListingRecommendations : PlaceApp.carList,
      });
    },
    onPressFavorites: ({ id, uuid, isFavorites }: CarRow) => void props.onFavorites({ id, uuid, isFavorites }),
    onPressCredit({ uuid }: CarRow) {
      void props.onOpenCarCreditInfo({ uuid });
      credit.current?.openModal(uuid);
    },
  });
  const { onSeen } = useLatest({ onSeen: useViewReports(props) });

  return (
    <Screen
      isList
      header={{
        leftItem: { icon: images.IC_ARROW_LEFT, onAction: () => void props.onBackPress() },
        centerItem: { text: totalCars, subtitle: aboutTotalCars },
        rightItem: {
          icon: images.IC_ARROW_SORT,
          iconStyle: styles.sort,
          "aria-label": "Сортировка",
          onAction: () => setSortShown(true),
        },
      }}
    >
      {isWaiting ? (
        <View style={styles.list}>
          <CardsToCome />
        </View>
      ) : (
        <FlatList
          reference={list}
          data={firstPage === "failed" ? NONE : listItems}
          keyExtractor={keyOf}
          initialNumToRender={3}
          maxToRenderPerBatch={2}
          updateCellsBatchingPeriod={30}
          style={styles.list}
          contentContainerStyle={styles.content}
          ListEmptyComponent={<Notice title="Не удалось загрузить объявления" onRetry={reload} />}
          refreshing={isLoadRefresh}
          onRefresh={() => void props.onLoadCarsInit()}
          onUploadNext={loadNext}
          onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
            shown.current.bottom = contentOffset.y + layoutMeasurement.height;
          }}
          onContentSizeChange={(_width, length) => {
            shown.current.length = length;
          }}
          ListFooterComponent={
            <Section hasFailed={props.hasNextPageFailed && !isLoadRefresh} onRetry={loadNext}>
              {props.isLoadingMore ? <ActivityIndicator style={styles.more} /> : null}
            </Section>
          }
          onViewableItemsChanged={onSeen}
          renderItem={({ item, index }) =>
            item.itemType === "emptyAutoList" ? (
              <EmptyNotice />
            ) : (
              <Row row={item} spots={spots.get(index)} {...presses} />
            )
          }
        />
      )}
      <FilterSheet
        isSave={props.isSaveSubsearch}
        isLoading={props.isSaving}
        isFilter={props.isFilter}
        onOpenFilter={() => void props.onOpenFilter()}
        onSubscription={({ label }) =>
          void props.onSubscription({
            label,
            onResolve: ({ text, action }) => toast.current?.handleOpen({ text, onAction: action, time: TOAST_MS }),
          })
        }
      />
      <CustomToast ref={toast} isBottomBar safeAreaInfo={useBottomInset() + FILTER_SHEET_ROOM} />
      <CreditModal
        ref={credit}
        analyticsParams={{ place: PlaceApp.carList, ...creditFlags() }}
        onOpenCredit={() => void props.onOpenCreditForFormV3()}
      />
      <PromoModal
        modal={props.openModal}
        onClosed={() => void props.onShowModalPromo()}
        onPressButton={(button) => void props.onPressBtnModal(button)}
      />
      <Sort
        isShow={isSortShown}
        onClose={() => setSortShown(false)}
        items={sortType.list}
        selectValue={sortType.target}
        setSort={(sort) => {
          void props.onSetSort(sort);
          reload();
        }}
      />
    </Screen>
  );
}

const NONE: ListingRow[] = [];

/** Functions that stay the same from one drawing to the next, and do what the latest ones do. */
function useLatest<Calls extends Record<string, (arg: never) => void>>(calls: Calls): Calls {
  const latest = useRef(calls);
  useEffect(() => {
    latest.current = calls;
  });
  const [stable] = useState(
    () =>
      Object.fromEntries(Object.keys(calls).map((name) => [name, (arg: never) => latest.current[name](arg)])) as Calls,
  );
  return stable;
}

/** Tells what came into view: cars with a video and the first recommended one once for each page, flyers once. */
function useViewReports({ spots, listItems, onViewableCarChanged, onRecommendationsVisible }: ListingProps) {
  const seenFlyers = useRef(new Set<number>());
  const seen = useRef({ list: listItems, rows: new Set<string>() });
  return ({ viewableItems }: { viewableItems: ViewToken<ListingRow>[] }) => {
    const last = viewableItems.at(-1);
    const lastRow = last?.item;
    void onViewableCarChanged({
      index: last?.index ?? 0,
      item: lastRow && "uuid" in lastRow ? { uuid: lastRow.uuid } : undefined,
    });
    if (seen.current.list !== listItems) seen.current = { list: listItems, rows: new Set() };
    const isFirst = (name: string) => !seen.current.rows.has(name) && seen.current.rows.add(name);
    for (const { item, index } of viewableItems) {
      if (item.itemType === "recommendationAuto" && isFirst("recommendations")) void onRecommendationsVisible();
      if ("hasVideoInGallery" in item && item.hasVideoInGallery && isFirst(item.uuid)) {
        Analytics.customEvent(EVENT.LISTING_SCROLL_TO_VIDEO_CARD);
        Analytics.customEvent(EVENT.SCROLL_TO_VIDEO_CARD, { place: PlaceApp.carList });
      }
      if (index === null || seenFlyers.current.has(index) || !spots.has(index)) continue;
      seenFlyers.current.add(index);
      for (const { kind } of spots.get(index) ?? []) VIEWS[kind]?.();
    }
  };
}

const createStyles = (({ color, simple: { indent } }) => ({
  list: { flex: 1, backgroundColor: isNewCard() ? color.GRAY_BACKGROUND : color.WHITE },
  /** The last car stays clear of the bar that floats over the list. */
  content: { paddingTop: indent.l, paddingBottom: 88 },
  more: { padding: indent.l },
  sort: { width: 20, height: 24 },
})) satisfies StyleFactory;

export const ListcarScreen = bind(
  slListing,
  listcarActions,
  "listcar",
)(BindComponent(Listing, { isBack: false, loadDelay: 200 }));
