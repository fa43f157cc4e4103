import { View } from "react-native";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { UserList } from "@/smartComponents/UserList";
import { type BoundProps, bind } from "@/store/bind";
import { type ReportListItem, slReportsdList } from "@/store/selectors/reports";
import type { RootState } from "@/store/types";
import { reportsActions } from "./actions";
import { REPORTS_LOAD_INIT, REPORTS_LOAD_INIT_REFRESH } from "./types";

const select = (state: RootState) => ({ reportslist: slReportsdList(state) });

type ReportsProps = BoundProps<ReturnType<typeof select>, typeof reportsActions>;

/** The histories of cars that the user has ordered. */
function Reports({ reportslist, onInit, onPullToRefresh, onOpenReport, onOpenSearch, onClose }: ReportsProps) {
  return (
    <Screen isList title="Мои отчеты" onBack={() => void onClose()}>
      <UserList
        requests={[REPORTS_LOAD_INIT, REPORTS_LOAD_INIT_REFRESH]}
        loads="opened"
        needsLogin
        onLoad={() => onInit()}
        onRefresh={() => onPullToRefresh()}
        empty={
          <Notice
            image={images.IMG_REPORTS_EMPTY}
            title="Пока нет ни одного отчета"
            text="Закажите проверку по VIN в карточке заинтересовавшего вас авто, и мы сохраним здесь все заказанные вами отчеты"
          >
            <Button main text="Подобрать автомобиль" onAction={() => void onOpenSearch()} />
          </Notice>
        }
        data={reportslist}
        initialNumToRender={9}
        renderItem={({ item }) => <Item {...item} onAction={() => void onOpenReport(item)} />}
      />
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
