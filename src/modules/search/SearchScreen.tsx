import { lazy, type Ref, Suspense, useDeferredValue, useEffect, useEffectEvent, useImperativeHandle } from "react";
import { useSelector } from "react-redux";
import { useAccess } from "@/library/AccessLayer";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Header } from "@/library/UI/Header";
import { Later } from "@/library/UI/Later";
import { ScrollView } from "@/library/UI/ScrollView";
import { StoryList } from "@/library/UI/StoryList";
import { View } from "@/library/UI/View";
import { untilLoaded } from "@/library/Utils/timing";
import type { ScreenInstance } from "@/platform/navigator/types";
import { type BoundProps, bind } from "@/store/bind";
import { slConfig } from "@/store/selectors/config";
import { slHasUnreadNews } from "@/store/selectors/news";
import { STORY_PLACEHOLDERS } from "@/store/selectors/story";
import { searchActions } from "./actions";
import { FirstCategory, OtherCategories } from "./components/Categories";
import { CreditFilterCard } from "./components/CreditFilterCard";
import { FlyerPlace } from "./components/FlyerPlace";
import { HomeSection } from "./components/HomeSection";
import { AnimatedSearchBar, StaticSearchBar, useSearchBar } from "./components/SearchBar";
import { SHELF_HEIGHT, Shelf, useServices } from "./components/Shelf";
import { slHasStories, slHomeScreen } from "./selectors";
import { SEARCH_BAR_HEIGHT } from "./types";
import { useIsTimeToDraw } from "./useIsTimeToDraw";
import { SEARCH_SCREEN_SCROLL_TRACKER, useViewportTracker } from "./viewport";

const Snow = lazy(() => untilLoaded(() => import("@/library/UI/Snow")));

interface HomeProps extends BoundProps<ReturnType<typeof slHomeScreen>, typeof searchActions> {
  ref?: Ref<Partial<ScreenInstance>>;
}

function Home({ ref, storyList, flyer, advertFlyer, shelf, onOpenNews, onOpenFilter, ...actions }: HomeProps) {
  const styles = useStyles(createStyles);
  const hasAccess = useAccess();
  const hasStories = useSelector(slHasStories) && hasAccess;
  const hasUnreadNews = useSelector(slHasUnreadNews);
  const { boolean, easter } = useSelector(slConfig);
  const bar = useSearchBar(actions);
  const {
    ref: scrollRef,
    onScroll,
    ...tracking
  } = useViewportTracker({
    trackerId: SEARCH_SCREEN_SCROLL_TRACKER,
    updateFrequencyMs: 250,
  });

  useImperativeHandle(ref, () => ({ componentDidAppear: bar.rest, componentDidDisappear: bar.leave }));
  const saveMethods = useEffectEvent(() => void actions.saveMethods({ onCloseSuggest: bar.handleCloseSuggest }));
  useEffect(() => saveMethods(), []);
  useServices(() => void actions.onLoadShelf());

  const isReady = useIsTimeToDraw();
  // The cars come first. Their place is kept.
  const areStoriesDue = useDeferredValue(isReady, false);
  const { isHeaderShown: isShow } = bar;
  const search = { onOpenFilter: () => void onOpenFilter(), onOpenSuggestScreen: bar.handleOpenSuggest };
  const flyerActions = { onOpenPromo: actions.onOpenPromo, onClose: actions.onCloseBanner };
  return (
    <View style={styles.screen}>
      <Header
        noBorder
        isShow={isShow}
        centerItem={{ icon: images.LOGO_TEXT, iconStyle: styles.logo, iconColor: "transparent" }}
        rightItem={
          hasAccess
            ? {
                icon: images.IC_RING,
                iconStyle: styles.bell,
                iconHasBadge: hasUnreadNews,
                "aria-label": "Новости",
                onAction: () => void onOpenNews(),
              }
            : undefined
        }
      />
      {easter.isWinter && isShow && (
        <Suspense fallback={null}>
          <Snow />
        </Suspense>
      )}
      <ScrollView
        {...tracking}
        reference={scrollRef}
        contentInsetAdjustmentBehavior="never"
        style={styles.content}
        contentContainerStyle={styles.end}
        onScroll={(event) => {
          bar.onScrollTo(event.nativeEvent.contentOffset.y);
          onScroll(event);
        }}
      >
        {hasStories && (
          <View late isShow={isShow} style={styles.stories}>
            <HomeSection
              part="stories"
              isEmpty={areStoriesDue && storyList === STORY_PLACEHOLDERS}
              placeholder={<StoryList data={STORY_PLACEHOLDERS} />}
            >
              <StoryList
                data={areStoriesDue ? storyList : undefined}
                isShow={isShow}
                onOpenStories={actions.onOpenStories}
                onShowStory={actions.onShowStory}
              />
            </HomeSection>
          </View>
        )}
        <View
          // A browser measures what appears or changes its size: the stories above move this one only.
          key={`bar ${hasStories}`}
          style={styles.bar}
          onLayout={({ nativeEvent }) => bar.setSearchBarYOffset(nativeEvent.layout.y)}
        >
          {(bar.isStaticBarShown || bar.searchBarYOffset === undefined) && (
            <StaticSearchBar pressRef={bar.press} isShow duration={1} {...search} />
          )}
        </View>
        {isReady && (
          <View late isShow={isShow}>
            {hasAccess && boolean.isCreditFilterOnMain && <CreditFilterCard />}
            {hasAccess && <FlyerPlace flyer={flyer} usualType="v2" {...flyerActions} />}
            {boolean.isShelf && (
              <Later height={SHELF_HEIGHT}>
                <Shelf {...shelf} onPressServiceCard={actions.onPressServiceCard} />
              </Later>
            )}
            {hasAccess && <FlyerPlace flyer={advertFlyer} usualType="advert" {...flyerActions} />}
            <FirstCategory />
            <Later>
              <OtherCategories />
            </Later>
          </View>
        )}
      </ScrollView>
      {!bar.isStaticBarShown && (
        <AnimatedSearchBar
          searchBarYOffset={bar.searchBarYOffset}
          scrollY={bar.scrollY}
          isAtTop={bar.isAtTop}
          isShow={bar.isFilterShown}
          {...search}
        />
      )}
    </View>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  logo: { width: 148, height: 24 },
  bell: { width: 24, height: 24 },
  content: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  end: { paddingBottom: indent.l },
  stories: { marginBottom: indent.s },
  /** Keeps the bar's place while it is away. */
  bar: { height: SEARCH_BAR_HEIGHT },
})) satisfies StyleFactory;

export const SearchScreen = bind(slHomeScreen, searchActions, "search")(BindComponent(Home));
