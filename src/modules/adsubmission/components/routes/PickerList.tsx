import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { Section } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ChoiceRow } from "@/library/UI/ChoiceSheet";
import { FlatList } from "@/library/UI/FlatList";
import { Image } from "@/library/UI/Image";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { SearchPanel } from "@/library/UI/SearchPanel";
import { SelectItem } from "@/library/UI/SelectItem";
import { Text } from "@/library/UI/Text";
import { Field } from "@/library/UI/TextField";
import type { TextInputHandle } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { safeCall } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { ALL_GENERATIONS } from "../../fields";
import {
  slAdBodyList,
  slAdBrandList,
  slAdColorList,
  slAdEngineList,
  slAdGenerationList,
  slAdModelList,
  slAdStateStatusList,
  slAdYearList,
} from "../../selectors";
import {
  ADSUBMISSION_LOAD_BRANDS_CATALOG,
  ADSUBMISSION_LOAD_DICTIONARIE,
  ADSUBMISSION_LOAD_GANARATIONS_CATALOG,
  ADSUBMISSION_LOAD_MODELS_CATALOG,
} from "../../types";
import { type PickerItem, useWizard, type WizardRoutes } from "../../wizard";

type ListType = WizardRoutes["list"]["listType"];

const LISTS: { readonly [type in ListType]: (state: RootState) => readonly PickerItem[] } = {
  brand: slAdBrandList,
  model: slAdModelList,
  generation: slAdGenerationList,
  year: slAdYearList,
  body: slAdBodyList,
  engine: slAdEngineList,
  color: slAdColorList,
  stateStatus: slAdStateStatusList,
};
/** What loads a list that isn't in the form's dictionary. */
const LOADING: { readonly [type in ListType]?: string } = {
  brand: ADSUBMISSION_LOAD_BRANDS_CATALOG,
  model: ADSUBMISSION_LOAD_MODELS_CATALOG,
  generation: ADSUBMISSION_LOAD_GANARATIONS_CATALOG,
  year: ADSUBMISSION_LOAD_MODELS_CATALOG,
};

const ROW_HEIGHT = 48;
const LEAVE_MS = 800;
/** Rows above a chosen one that leave it in sight. */
const IN_SIGHT = 10;
const HINT_HEIGHT = 96;
const DUMMIES = [1, 2, 3];

/** A list of the length of the screen, from which one value is chosen. */
export function PickerList({ listType, title, selected, analyticsEventError, onSelect }: WizardRoutes["list"]) {
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const { isEdit, back } = useWizard();
  const items = useSelector(LISTS[listType]);
  const isLoading = useSelector(({ loaded }: RootState) => loaded[LOADING[listType] ?? ADSUBMISSION_LOAD_DICTIONARIE]);
  const [chosen, setChosen] = useState(selected);
  const [search, setSearch] = useState("");
  // Else it would pass for a model without generations.
  const [hasFailed, setFailed] = useState(false);
  const field = useRef<TextInputHandle>(null);
  const hasSearch = listType === "brand";

  const isMissing = items.length === 0 || items[0].id === ALL_GENERATIONS;

  const load = async () => {
    // Only the form's own dictionary has what can't be sold, and the preview comes without the form.
    if (listType === "stateStatus") void adsubmission.onGetDictionaries({});
    if (listType === "brand") void adsubmission.loadBrandsCatalog({});
    // They came when their field was made ready, unless that failed.
    else if (isMissing) setFailed(!(await adsubmission.onInitFormDictionaries()));
  };
  const begin = useEffectEvent(() => void load());
  const endSearch = useEffectEvent(() => void (search && load()));
  useEffect(() => begin(), []);
  useEffect(() => () => endSearch(), []);

  const leave = () => safeCall(`navListBack${title}`, back, LEAVE_MS);
  const choose = (item: PickerItem) => {
    setChosen(item.id);
    if (item.isNotValid) {
      if (analyticsEventError) Analytics.customEvent(analyticsEventError, { isEdit });
      return;
    }
    onSelect(item);
    leave();
  };
  const find = (text: string) => {
    setSearch(text);
    void adsubmission.loadBrandsCatalog({ name: text });
  };

  const hint = hasSearch && !search ? HINT_HEIGHT : 0;
  const place = items.findIndex(({ id }) => id === selected);
  const nothing = search ? (
    <Notice title="К сожалению, ничего не найдено" text="Убедитесь, что название марки авто написано правильно." />
  ) : (
    <Section hasFailed onRetry={() => void load()} />
  );
  return (
    <Screen isList title={title} header={{ accessibilityLabel: al("adsubmission", "picker", "header") }} onBack={leave}>
      {hasSearch ? (
        <SearchPanel
          reference={field}
          isLoading={isLoading}
          onChangeText={find}
          onClear={search ? () => field.current?.clear() : undefined}
        />
      ) : null}
      {isLoading && isMissing && !search ? (
        DUMMIES.map((id) => <SelectItem key={id} isDummy />)
      ) : (
        <FlatList
          keyboardScrolling
          data={hasFailed && isMissing ? [] : items}
          extraData={chosen}
          initialScrollIndex={place > IN_SIGHT ? place : undefined}
          getItemLayout={(_items, index) => ({ length: ROW_HEIGHT, offset: hint + ROW_HEIGHT * index, index })}
          ListHeaderComponent={hint ? <BrandHint /> : undefined}
          ListEmptyComponent={isLoading ? undefined : nothing}
          style={hasSearch && styles.belowSearch}
          contentContainerStyle={styles.rows}
          renderItem={({ item }) => (
            <Field error={item.id === chosen && item.isNotValid && item.notValidComment} errorIcon={images.IC_ALERT}>
              <ChoiceRow
                title={item.title}
                isChosen={item.id === chosen}
                accessibilityLabel={al("adsubmission", "picker", "item", item.id)}
                onAction={() => choose(item)}
              >
                {item.color ? (
                  <View
                    style={[
                      styles.swatch,
                      { backgroundColor: item.color, borderColor: item.borderColor ?? item.color },
                    ]}
                  />
                ) : null}
              </ChoiceRow>
            </Field>
          )}
        />
      )}
    </Screen>
  );
}

/** Not every vehicle is sold here. */
function BrandHint() {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.hint}>
      <View style={styles.hintTexts}>
        <Text i18n style={styles.hintTitle}>
          Выберите марку авто
        </Text>
        <Text i18n style={styles.hintText}>
          Пока что мы размещаем только легковые авто
        </Text>
      </View>
      <Image source={images.IC_VELORA_LOGO} style={styles.logo} />
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  belowSearch: { marginTop: indent.s },
  swatch: { width: 24, height: 24, borderWidth: 1, borderRadius: borderRadius.normal },
  rows: { paddingHorizontal: indent.l, paddingTop: indent.s, paddingBottom: indent.xl },
  hint: {
    height: HINT_HEIGHT - indent.s,
    marginBottom: indent.s,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.s,
    backgroundColor: "rgba(0, 124, 238, 0.1)",
  },
  hintTexts: { flex: 1 },
  hintTitle: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, color: color.TEXT },
  hintText: { marginTop: indent.xs, fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.TEXT, opacity: 0.8 },
  logo: { width: 52, height: 44 },
})) satisfies StyleFactory;
