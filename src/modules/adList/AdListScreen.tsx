import { useRef } from "react";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Button } from "@/library/UI/Button";
import { type AdActionHandle, ModalAdAction } from "@/library/UI/ModalAdAction";
import { Screen } from "@/library/UI/Screen";
import { View } from "@/library/UI/View";
import { CardsToCome, isNewCard } from "@/smartComponents/CarCard";
import { UserList } from "@/smartComponents/UserList";
import { type BoundProps, bind } from "@/store/bind";
import { slUnpublishReasons } from "@/store/selectors/search";
import type { RootState } from "@/store/types";
import { adListActions } from "./actions";
import { AdCard } from "./components/AdCard";
import { NoAds } from "./components/NoAds";
import { slAds, slBuyoutEnabledInCurrentCity } from "./selectors";
import { AD_LIST_LOAD_INIT, AD_LIST_LOAD_INIT_FON, AD_LIST_LOAD_NEXT } from "./types";

const select = (state: RootState) => ({
  ads: slAds(state),
  isLoadingNext: Boolean(state.loaded[AD_LIST_LOAD_NEXT]),
  unpublishReasons: slUnpublishReasons(state),
  isBuyoutEnabled: slBuyoutEnabledInCurrentCity(state),
});

type AdListProps = BoundProps<ReturnType<typeof select>, typeof adListActions>;

/** The user's own ads. */
function AdList(props: AdListProps) {
  const { ads, isLoadingNext, unpublishReasons, onLoadAdsInit } = props;
  const styles = useStyles(createStyles);
  const sheet = useRef<AdActionHandle>(null);
  const sell = <Button main text="Продать авто" onAction={() => void props.onOpenAdsubmission()} />;
  return (
    <>
      <Screen
        isList
        title="Мои объявления"
        onBack={() => void props.onBackAdList()}
        bottom={ads.length > 0 ? sell : undefined}
      >
        <UserList
          requests={[AD_LIST_LOAD_INIT, AD_LIST_LOAD_INIT_FON]}
          loads="opened"
          needsLogin
          onLoad={() => onLoadAdsInit({ isFon: true })}
          onRefresh={() => onLoadAdsInit()}
          toCome={<CardsToCome />}
          empty={
            <NoAds
              isBuyoutEnabled={props.isBuyoutEnabled}
              onSell={() => void props.onOpenAdsubmission()}
              onCreate={() => void props.onOpenAdsubmissionOnActiveBuyout()}
              onBuyout={() => void props.onOpenBuyout()}
            />
          }
          data={ads}
          initialNumToRender={4}
          showsVerticalScrollIndicator
          style={styles.list}
          contentContainerStyle={styles.content}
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
