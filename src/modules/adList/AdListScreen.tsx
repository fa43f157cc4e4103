import { useEffect, useEffectEvent, useRef, useState } from "react";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Button } from "@/library/UI/Button";
import { FlatList } from "@/library/UI/FlatList";
import { type AdActionHandle, ModalAdAction } from "@/library/UI/ModalAdAction";
import { Notice } from "@/library/UI/Notice";
import { Placeholder } from "@/library/UI/Placeholder";
import { Screen } from "@/library/UI/Screen";
import { ScrollView } from "@/library/UI/ScrollView";
import { View } from "@/library/UI/View";
import { CarCardPlaceholder, isNewCard } from "@/smartComponents/CarCard";
import { type BoundProps, bind } from "@/store/bind";
import { slUnpublishReasons } from "@/store/selectors/search";
import type { RootState } from "@/store/types";
import { adListActions } from "./actions";
import { AdCard } from "./components/AdCard";
import { NoAds } from "./components/NoAds";
import { slAds, slBuyoutEnabledInCurrentCity, slHasAds, slIsListKnown } from "./selectors";
import { AD_LIST_LOAD_INIT, AD_LIST_LOAD_NEXT } from "./types";

const select = (state: RootState) => ({
  ads: slAds(state),
  hasAds: slHasAds(state),
  isListKnown: slIsListKnown(state),
  isRefreshing: Boolean(state.loaded[AD_LIST_LOAD_INIT]),
  isLoadingNext: Boolean(state.loaded[AD_LIST_LOAD_NEXT]),
  unpublishReasons: slUnpublishReasons(state),
  isBuyoutEnabled: slBuyoutEnabledInCurrentCity(state),
});

type AdListProps = BoundProps<ReturnType<typeof select>, typeof adListActions>;

/** The user's own ads. What is known of them stands at once, and is loaded anew behind it. */
function AdList(props: AdListProps) {
  const { ads, hasAds, isListKnown, isRefreshing, onLoadAdsInit, onBackAdList } = props;
  const [isLoading, setLoading] = useState(true);
  const load = async () => {
    setLoading(true);
    await onLoadAdsInit({ isFon: true });
    setLoading(false);
  };
  const begin = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a guest may sign in from here
  useEffect(() => void begin(), [hasAds]);

  const onBack = () => void onBackAdList();
  if (ads.length > 0) return <Ads {...props} onBack={onBack} />;
  return (
    <Screen isList title="Мои объявления" onBack={onBack}>
      {isListKnown ? (
        <NoAds
          isBuyoutEnabled={props.isBuyoutEnabled}
          onSell={() => void props.onOpenAdsubmission()}
          onCreate={() => void props.onOpenAdsubmissionOnActiveBuyout()}
          onBuyout={() => void props.onOpenBuyout()}
        />
      ) : isLoading || isRefreshing ? (
        <AdsToCome />
      ) : (
        <ScrollView>
          <Notice
            title="Не удалось загрузить объявления"
            text="Проверьте соединение и попробуйте ещё раз"
            onRetry={() => void load()}
          />
        </ScrollView>
      )}
    </Screen>
  );
}

function AdsToCome() {
  const styles = useStyles(createStyles);
  return (
    // The new cards shimmer by themselves.
    <Placeholder wave={!isNewCard()} style={[styles.list, styles.content]}>
      {["1", "2", "3"].map((id) => (
        <View key={id} style={styles.row}>
          <CarCardPlaceholder />
        </View>
      ))}
    </Placeholder>
  );
}

function Ads(props: AdListProps & { onBack(): void }) {
  const { ads, isRefreshing, isLoadingNext, unpublishReasons, onBack } = props;
  const styles = useStyles(createStyles);
  const sheet = useRef<AdActionHandle>(null);
  return (
    <>
      <Screen
        isList
        title="Мои объявления"
        onBack={onBack}
        bottom={<Button main text="Продать авто" onAction={() => void props.onOpenAdsubmission()} />}
      >
        <FlatList
          data={ads}
          initialNumToRender={4}
          showsVerticalScrollIndicator
          style={styles.list}
          contentContainerStyle={styles.content}
          refreshing={isRefreshing}
          onRefresh={() => void props.onLoadAdsInit()}
          onUploadNext={() => void props.onLoadAds()}
          ListFooterComponent={isLoadingNext ? <ActivityIndicator size={28} /> : null}
          renderItem={({ item }) => (
            <View style={styles.row}>
              <AdCard
                ad={item}
                onPress={() => void props.onOpenAd({ id: item.id, uuid: item.uuid })}
                onEdit={() => sheet.current?.handleOpen(item.id, item.adStatus)}
              />
            </View>
          )}
        />
      </Screen>
      <ModalAdAction
        ref={sheet}
        unpublishReasons={unpublishReasons}
        onOpenEditForm={(ad) => void props.onOpenEditForm(ad)}
        onDeleteAd={(ad) => void props.onDeleteAd(ad)}
        onSendModeration={(ad) => void props.onSendModeration(ad)}
        onUnpublishAd={(ad) => void props.onUnpublishAd(ad)}
      />
    </>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  list: { flex: 1, backgroundColor: isNewCard() ? color.GRAY_BACKGROUND : color.BACKGROUND_CONTRAST },
  content: { paddingVertical: indent.l },
  /** The usual card has a margin of its own. */
  row: { marginBottom: isNewCard() ? indent.l : 0 },
})) satisfies StyleFactory;

export const AdListScreen = bind(select, adListActions, "adList")(BindComponent(AdList));
