import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { ViewToken } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { BottomSheet } from "@/library/UI/BottomSheet";
import { Button } from "@/library/UI/Button";
import { CustomToast, type CustomToastHandle } from "@/library/UI/CustomToast";
import { Image } from "@/library/UI/Image";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { useAddress } from "@/platform/navigator/useAddress";
import { Analytics } from "@/services/Analytics";
import { UserList } from "@/smartComponents/UserList";
import { type BoundProps, bind } from "@/store/bind";
import { slNewsLastReadId } from "@/store/selectors/news";
import type { RootState } from "@/store/types";
import { newsActions } from "./actions";
import { NewsItem } from "./components/NewsItem";
import { slNewsList } from "./selectors";
import { type NewsEntry, RateCode } from "./types";

const select = (state: RootState) => ({
  news: slNewsList(state),
  rates: state.news.rates,
  newsPage: state.news.newsPage,
  reasons: state.news.reasons,
  lastReadId: slNewsLastReadId(state),
});

type NewsProps = BoundProps<ReturnType<typeof select>, typeof newsActions>;

/** So long a reader looks before what he sees counts as read. */
const READ_MS = 3000;
const TOAST_MS = 5000;

/** Seen items are reported each time they come into sight. */
function reportSeen({ changed }: { changed: ViewToken<NewsEntry>[] }) {
  for (const { isViewable, item } of changed) {
    if (isViewable) Analytics.customEvent(ANALYTICS_EVENT_TYPE.MARKETING_FEED_WATCHED, { type: item.data.alias });
  }
}

/** What is new at the product, and what its readers think of it. */
function News({ news, rates, newsPage, reasons, lastReadId, ...actions }: NewsProps) {
  const styles = useStyles(createStyles);
  const toast = useRef<CustomToastHandle>(null);
  const [disliked, setDisliked] = useState<number>();
  useAddress("/news");

  const newest = news[0]?.id;
  const read = useEffectEvent((newsId: number) => void actions.readNews({ newsId }));
  // The mark is set also when the feed is left before.
  useEffect(() => {
    if (newest !== undefined) setTimeout(() => read(newest), READ_MS);
  }, [newest]);

  const rate = async (opinion: Parameters<typeof actions.rateNews>[0], thanks?: string) => {
    const isTaken = await actions.rateNews(opinion);
    const text = isTaken ? thanks : "Не удалось сохранить оценку. Попробуйте ещё раз";
    if (text) toast.current?.handleOpen({ text, time: TOAST_MS });
  };
  const dislike = (reasonCode: string) => {
    setDisliked(undefined);
    if (disliked === undefined) return;
    void rate({ newsId: disliked, rateCode: RateCode.Dislike, reasonCode }, "Спасибо, мы учтем ваше мнение");
  };
  return (
    <Screen isList title="Новости и предложения" onBack={() => void actions.onCloseNews()}>
      <UserList
        requests={["News/NEWS_LOAD_INIT"]}
        loads="opened"
        onLoad={() => actions.onLoadNewsInit()}
        empty={
          <Notice
            title="Здесь пока ничего нет"
            text="Мы расскажем о новостях и предложениях, как только они появятся"
          />
        }
        data={news}
        contentContainerStyle={styles.list}
        onEndReached={() => void actions.onLoadNewsMore({ page: newsPage + 1 })}
        onViewableItemsChanged={reportSeen}
        renderItem={({ item }) => (
          <NewsItem
            data={item.data}
            rate={rates[item.id]}
            isNew={!lastReadId || lastReadId < item.id}
            onLikePress={() => void rate({ newsId: item.id, rateCode: RateCode.Like })}
            onDislikePress={() => setDisliked(item.id)}
            onNewsButtonPress={() => void actions.onNewsButtonPress(item.data)}
          />
        )}
      />
      <BottomSheet
        isShow={disliked !== undefined}
        title="Почему вам не понравилось эта публикация?"
        onClose={() => setDisliked(undefined)}
      >
        {reasons.map(({ id, reason, icon_link: icon }) => (
          <Button key={id} style={styles.reason} onAction={() => dislike(reason)}>
            {icon ? <Image isFast source={{ uri: icon }} style={styles.icon} /> : null}
            <Text style={styles.reasonText}>{reason}</Text>
          </Button>
        ))}
      </BottomSheet>
      <CustomToast ref={toast} />
    </Screen>
  );
}

export const NewsScreen = bind(select, newsActions, "news")(BindComponent(News));

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  list: { padding: indent.l, gap: indent.l },
  reason: { flexDirection: "row", alignItems: "center", gap: indent.m, minHeight: 32 },
  icon: { width: 24, height: 24 },
  reasonText: { flex: 1, color: color.TEXT, fontSize: fontSize.m, lineHeight: lineHeight.m },
})) satisfies StyleFactory;
