import { useEffect, useEffectEvent } from "react";
import { View } from "react-native";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { EmptyListPlaceholder } from "@/library/UI/EmptyListPlaceholder";
import { FlatList } from "@/library/UI/FlatList";
import { Image } from "@/library/UI/Image";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { type BoundProps, bind } from "@/store/bind";
import { type ReportListItem, slReportsdList } from "@/store/selectors/reports";
import type { RootState } from "@/store/types";
import { reportsActions } from "./actions";
import { REPORTS_LOAD_INIT_REFRESH } from "./types";

const select = (state: RootState) => ({
  reportslist: slReportsdList(state),
  isLoad: Boolean(state.loaded[REPORTS_LOAD_INIT_REFRESH]),
});

type ReportsProps = BoundProps<ReturnType<typeof select>, typeof reportsActions>;

/** The histories of cars that the user has ordered. */
function Reports({ reportslist, isLoad, onInit, onPullToRefresh, onOpenReport, onOpenSearch, onClose }: ReportsProps) {
  const styles = useStyles(createStyles);
  const load = useEffectEvent(() => void onInit());
  useEffect(() => load(), []);
  return (
    <Screen isList title="Мои отчеты" onBack={() => void onClose()}>
      {reportslist.length > 0 ? (
        <FlatList
          data={reportslist}
          initialNumToRender={9}
          refreshing={isLoad}
          onRefresh={() => void onPullToRefresh()}
          renderItem={({ item }) => <Item {...item} onAction={() => void onOpenReport(item)} />}
        />
      ) : (
        <View style={styles.empty}>
          <EmptyListPlaceholder
            image={images.IMG_REPORTS_EMPTY}
            title="Пока нет ни одного отчета"
            caption="Закажите проверку по VIN в карточке заинтересовавшего вас авто, и мы сохраним здесь все заказанные вами отчеты"
          />
          <Button main text="Подобрать автомобиль" onAction={() => void onOpenSearch()} />
        </View>
      )}
    </Screen>
  );
}

interface ItemProps extends Pick<ReportListItem, "name" | "date" | "photo"> {
  onAction(): void;
}

function Item({ name, date, photo, onAction }: ItemProps) {
  const styles = useStyles(createStyles);
  return (
    <Button style={styles.row} onAction={onAction}>
      <View style={styles.thumbnail}>
        <Image
          isFast
          source={photo ? { uri: photo } : images.IMG_DUMMY_CAR}
          style={photo ? styles.photo : styles.outline}
        />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.date}>{date}</Text>
      </View>
    </Button>
  );
}

export const ReportsScreen = bind(select, reportsActions, "reports")(BindComponent(Reports));

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  empty: { flex: 1, justifyContent: "center", padding: indent.l, gap: indent.xl },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: indent.m,
    marginHorizontal: indent.l,
    paddingVertical: indent.m,
    borderBottomWidth: 1,
    borderColor: color.BORDER_CAR_INFO,
  },
  thumbnail: {
    width: 80,
    height: 60,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    borderRadius: borderRadius.xs,
    backgroundColor: color.IMAGE_DUMMY,
  },
  photo: { width: "100%", height: "100%" },
  outline: { width: 40, height: 30 },
  texts: { flex: 1, gap: indent.xs },
  name: { color: color.TEXT, fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold },
  date: { color: color.TERTIARY_TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s },
})) satisfies StyleFactory;
