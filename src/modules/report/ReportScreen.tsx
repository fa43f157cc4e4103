import { useState } from "react";
import { Animated, View } from "react-native";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { useScrollFollower } from "@/library/UI/useScrollFollower";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { reportActions } from "./actions";
import { CardAuto } from "./components/CardAuto";
import { DummyScreen } from "./components/DummyScreen";
import { Rows } from "./components/Rows";
import { Fold, Section } from "./components/Section";
import { StatusItem } from "./components/StatusItem";
import { type ReportInfo, slReport, slReportAutoInfo, type Tile } from "./selectors";
import { REPORT_INIT } from "./types";

const select = (state: RootState) => ({
  autoInfo: slReportAutoInfo(state),
  info: slReport(state),
  isLoadBar: Boolean(state.loaded[REPORT_INIT]),
  isMissing: state.report.missing === state.report.targetIdReport,
});

interface ReportProps extends BoundProps<ReturnType<typeof select>, typeof reportActions> {
  /** "cardAuto" when a car's card has opened it. */
  from?: string;
  onBack?(): void;
}

/** What a car has been through. */
function Report({ info, autoInfo, isLoadBar, isMissing, from, onBack, ...actions }: ReportProps) {
  const { uuid } = autoInfo;
  const leaveForCar = () => {
    if (from === "cardAuto") onBack?.();
    else void actions.onOpenInfocar({ uuid });
  };
  // Offline the load waits for the network: a report that has been read before can be read meanwhile.
  const isAwaited = isLoadBar && !info.isLoaded;
  return (
    <Screen isList title="Отчет об авто" onBack={() => void actions.onClose()}>
      {isAwaited ? <DummyScreen /> : null}
      {!isLoadBar && !info.isLoaded ? (
        <ScrollView>
          {isMissing ? (
            <Notice title="Отчет не найден" text="Возможно, он доступен другому пользователю или в ссылке ошибка" />
          ) : (
            <Notice title="Не удалось загрузить отчет" onRetry={() => void actions.onInit()} />
          )}
        </ScrollView>
      ) : null}
      {info.isLoaded ? <Content info={info} autoInfo={autoInfo} onOpenGallery={actions.onOpenGallery} /> : null}
      {!isAwaited && uuid ? (
        <BottomToolPanel positionAbsolute={false}>
          <BottomCard title={autoInfo.name} photo={autoInfo.photoList[0]?.source} onOpen={leaveForCar} />
        </BottomToolPanel>
      ) : null}
    </Screen>
  );
}

type ContentProps = Pick<ReportProps, "info" | "autoInfo" | "onOpenGallery">;

function Content({ info, autoInfo, onOpenGallery }: ContentProps) {
  const styles = useStyles(createStyles);
  const [scrollOffset] = useState(() => new Animated.Value(0));
  const onScroll = useScrollFollower(scrollOffset);
  const { papers, sections, summary, characteristics, awaited } = info;
  const isOnly = sections.length + (papers.length > 0 ? 1 : 0) === 1;
  return (
    <Animated.ScrollView scrollEventThrottle={16} onScroll={onScroll}>
      <CardAuto
        {...info.main}
        {...autoInfo}
        scrollOffset={scrollOffset}
        onOpenGallery={(request) => void onOpenGallery(request)}
      />
      <View style={styles.content}>
        <Characteristics tiles={characteristics} />
        {summary.length > 0 ? (
          <View style={styles.summary}>
            <Text i18n heading={2} style={styles.title}>
              Сводная информация
            </Text>
            {summary.map((line) => (
              <View key={line.title} style={styles.line}>
                <StatusItem {...line} />
              </View>
            ))}
          </View>
        ) : null}
        {papers.length > 0 ? (
          <Fold title="Данные по ПТС" isOpen={isOnly}>
            <Rows rows={papers} />
          </Fold>
        ) : null}
        {sections.map((section) => (
          <Section key={section.id} {...section} isOpen={isOnly} />
        ))}
        <Awaited isAll={info.isNew} sources={awaited} />
      </View>
    </Animated.ScrollView>
  );
}

function Characteristics({ tiles }: { tiles: readonly Tile[] }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.tiles}>
      {tiles.map(({ title, value, icon }) => (
        <View key={title} style={styles.tile}>
          <Image source={icon} resizeMode="contain" style={styles.icon} />
          <View style={styles.texts}>
            <Text i18n style={styles.label}>
              {title}
            </Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        </View>
      ))}
    </View>
  );
}

/** The sources that haven't answered yet. */
function Awaited({ isAll, sources }: { isAll: boolean; sources: ReportInfo["awaited"] }) {
  const styles = useStyles(createStyles);
  if (!isAll && sources.length === 0) return null;
  return (
    <View style={styles.awaited}>
      <Image source={images.IMG_REPORT_AWAIT_SOURCE} resizeMode="contain" style={styles.picture} />
      <Text i18n heading={2} style={[styles.title, styles.centred]}>
        {isAll ? "Данные об автомобиле в процессе получения" : "Следующие данные в процессе получения:"}
      </Text>
      {sources.map((source) => (
        <Text key={source} style={styles.source}>{`• ${source}`}</Text>
      ))}
    </View>
  );
}

interface BottomCardProps {
  title: string;
  photo?: { uri?: string };
  onOpen(): void;
}

function BottomCard({ title, photo, onOpen }: BottomCardProps) {
  const styles = useStyles(createStyles);
  return (
    <Button accessibilityLabel="chat_file_go_to_auto_card" style={styles.card} onAction={onOpen}>
      {photo ? <Image isFast source={photo} style={styles.thumbnail} /> : null}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {title}
        </Text>
        <Text i18n style={styles.link}>
          Перейти в карточку авто
        </Text>
      </View>
      <Image source={images.IC_ARROW_RIGHT} style={styles.arrow} />
    </Button>
  );
}

export const ReportScreen = bind(select, reportActions, "report")(BindComponent(Report));

declare module "@/feature/screens" {
  interface Screens {
    report: typeof ReportScreen;
  }
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => {
  const divided = { borderTopWidth: 1, borderColor: color.BORDER_CAR_INFO, paddingVertical: indent.l } as const;
  return {
    content: { paddingHorizontal: indent.l, paddingBottom: indent.xl },
    summary: { ...divided, gap: indent.m },
    line: { flexDirection: "row" },
    title: { color: color.TEXT, fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold },
    tiles: { flexDirection: "row", flexWrap: "wrap", rowGap: indent.l, paddingBottom: indent.l },
    tile: { width: "50%", flexDirection: "row", alignItems: "center", gap: indent.s },
    icon: { width: 24, height: 24 },
    texts: { flex: 1 },
    label: { color: color.TERTIARY_TEXT, fontSize: fontSize.xs, lineHeight: lineHeight.xs },
    value: { color: color.TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s },
    awaited: { ...divided, gap: indent.s },
    picture: { alignSelf: "center", width: 144, height: 148 },
    centred: { textAlign: "center", marginBottom: indent.s },
    source: { color: color.TEXT, fontSize: fontSize.m, lineHeight: lineHeight.m },
    card: { flexDirection: "row", alignItems: "center", gap: indent.m },
    thumbnail: { width: 40, height: 40, borderRadius: borderRadius.xs },
    name: { color: color.TEXT, fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.bold },
    link: { color: color.TEXT_LINK, fontSize: fontSize.s, lineHeight: lineHeight.s },
    arrow: { width: 14, height: 14 },
  };
}) satisfies StyleFactory;
