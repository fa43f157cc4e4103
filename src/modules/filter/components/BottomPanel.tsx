import { useSyncExternalStore } from "react";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { Button } from "@/library/UI/Button";
import type { FormStore } from "@/library/UI/Form";
import { Text } from "@/library/UI/Text";
import { Told } from "@/library/UI/Told";
import { View } from "@/library/UI/View";
import { FAVORITES_GET_TITLE_SEARCH_SUB, FAVORITES_SAVE_SEARCH_SUB } from "@/modules/favorites/types";
import { slConfig } from "@/store/selectors/config";
import { slSavedSearch } from "@/store/selectors/subsearch";
import type { RootState } from "@/store/types";
import { getBtnText } from "../brandBlocks";
import { slCarsCountInFilter, slChangedSearch } from "../selectors/form";
import { FILTER_CHECK_CARS, type FilterFormValues } from "../types";

const isCounting = ({ loaded }: RootState) => Boolean(loaded[FILTER_CHECK_CARS]);
const isSaving = ({ loaded }: RootState) =>
  Boolean(loaded[FAVORITES_SAVE_SEARCH_SUB] || loaded[FAVORITES_GET_TITLE_SEARCH_SUB]);

interface BottomPanelProps {
  form: FormStore<FilterFormValues>;
  onShow(): void;
  onSave(): void;
}

/** Saves the search, and shows what it finds. */
export function BottomPanel({ form, onShow, onSave }: BottomPanelProps) {
  const styles = useStyles(createStyles);
  const { boolean } = useSelector(slConfig);
  return (
    <BottomToolPanel positionAbsolute={false} isLinearGradient={false} style={styles.edge} contentStyle={styles.panel}>
      {boolean.isSubsearch ? <SaveButton form={form} onAction={onSave} /> : null}
      <ShowButton hasTitle={boolean.isSubsearch} onAction={onShow} />
    </BottomToolPanel>
  );
}

function SaveButton({ form, onAction }: Pick<BottomPanelProps, "form"> & { onAction(): void }) {
  const styles = useStyles(createStyles);
  const { MAIN } = useThemeColors();
  const read = () => form.get().values;
  const changes = useSyncExternalStore(form.subscribe, read, read);
  const isKnown = useSelector((state: RootState) => Boolean(slSavedSearch(state, slChangedSearch(state, changes))));
  return (
    <Button
      around
      accessibilityLabel={al("filter", "mainScreen", "saveButton")}
      text={isKnown ? "Сохранено" : "Сохранить"}
      icon={isKnown ? images.IC_SAVE_SUBSCRIPTION : images.IC_NOT_SAVE_SUBSCRIPTION}
      color={MAIN}
      isLoadBar={useSelector(isSaving)}
      style={styles.button}
      textStyle={styles.title}
      onAction={onAction}
    />
  );
}

/** It can be pressed while the offers are counted, too: the list will show what there is. */
function ShowButton({ hasTitle, onAction }: { hasTitle: boolean; onAction(): void }) {
  const styles = useStyles(createStyles);
  const { WHITE } = useThemeColors();
  const count = getBtnText(useSelector(slCarsCountInFilter));
  const isBusy = useSelector(isCounting);
  const title = hasTitle ? (
    <Text i18n style={[styles.title, styles.onMain]}>
      Показать
    </Text>
  ) : null;
  const number = count ? (
    <Text numberOfLines={1} style={[hasTitle ? styles.count : styles.title, styles.onMain]}>
      {count}
    </Text>
  ) : null;
  const name = ["Показать", isBusy ? undefined : count].filter(Boolean).join(" ");
  return (
    <Button
      // Else its texts are its name.
      aria-label={hasTitle ? undefined : name}
      aria-busy={isBusy}
      accessibilityLabel={al("filter", "mainScreen", "searchButton")}
      style={[styles.button, styles.show]}
      onAction={onAction}
    >
      {title}
      {isBusy ? (
        <View style={styles.bar}>
          <ActivityIndicator dot size={COUNT_HEIGHT} color={WHITE} />
        </View>
      ) : (
        number
      )}
      <Told onlyChanges text={isBusy || count === undefined ? undefined : name} />
    </Button>
  );
}

const COUNT_HEIGHT = 14;

const createStyles = (({
  color,
  simple: { border, borderRadius, fontSize, fontWeight, indent, itemHeight, lineHeight },
}) => ({
  edge: { borderTopWidth: 0.5, borderTopColor: color.GRAY_BORDER },
  panel: { flexDirection: "row", gap: indent.s },
  button: {
    flex: 1,
    height: itemHeight.m,
    paddingHorizontal: indent.s,
    borderWidth: border.normal,
    borderColor: color.BUTTON_COLOR_PRIMARY,
    borderRadius: borderRadius.xl,
  },
  show: { alignItems: "center", justifyContent: "center", backgroundColor: color.BUTTON_COLOR_PRIMARY },
  title: { fontSize: fontSize.medium, lineHeight: lineHeight.s, fontWeight: fontWeight.semibold },
  count: { fontSize: fontSize.mini, lineHeight: COUNT_HEIGHT },
  onMain: { color: color.BUTTON_TEXT_COLOR_PRIMARY },
  bar: { height: COUNT_HEIGHT, justifyContent: "center" },
})) satisfies StyleFactory;
