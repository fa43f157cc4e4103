import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { Section } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Checker } from "@/library/UI/Checker";
import { FlatList } from "@/library/UI/FlatList";
import { SearchPanel } from "@/library/UI/SearchPanel";
import { Text } from "@/library/UI/Text";
import type { TextInputHandle } from "@/library/UI/TextInput";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { refuse } from "../../refuse";
import { slAdRegionList, slDraft } from "../../selectors";
import { ADSUBMISSION_LOAD_CITIES } from "../../types";
import { useEntered } from "../../useEntered";
import { useWizard } from "../../wizard";
import { InfoBoard, StepFrame } from "../StepFrame";
import { useStepWay } from "./useStepWay";

const TYPING_MS = 400;
const slIsLoading = ({ loaded }: RootState) => Boolean(loaded[ADSUBMISSION_LOAD_CITIES]);

/** Searches the server's cities while the user types; all of them come first. */
function useCitySearch() {
  const { adsubmission } = useActions();
  const field = useRef<TextInputHandle>(null);
  const pause = useTimer();
  const [text, setText] = useState("");
  const search = (wanted: string) => void adsubmission.onSearchRegion({ text: wanted });
  const begin = useEffectEvent(() => search(""));
  useEffect(() => begin(), []);
  return {
    field,
    text,
    repeat: () => search(text),
    change(next: string) {
      setText(next);
      pause.start(() => search(next), TYPING_MS);
    },
  };
}

/** Where the car is sold. */
export function AddCity() {
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const { isFromPreview, submitText, goBack, goOn } = useStepWay("addOption", "addPrice");
  const { isEdit } = useWizard();
  const isLoading = useSelector(slIsLoading);
  const found = useSelector(slAdRegionList);
  const { city: saved } = useSelector(slDraft);
  const [city, enter] = useEntered("city");
  const { field, text, change, repeat } = useCitySearch();

  const isSaved = ({ id }: { id: number | string }) => String(id) === String(saved?.id);
  // The ad's city comes first where it was found.
  const cities = [...found.filter(isSaved), ...found.filter((other) => !isSaved(other))];
  const submit = () => {
    if (!city?.id) return refuse("Требуется выбрать город");
    void adsubmission.onSaveRegion({ id: city.id, title: city.name ?? "" });
    goOn(() => Analytics.customEvent(ANALYTICS_EVENT_TYPE.ADFORM_STEP_CITY, { isEdit }));
  };
  const nothing = text.trim() ? (
    <Text i18n style={styles.nothing}>
      Ничего не найдено
    </Text>
  ) : (
    <Section hasFailed onRetry={repeat} />
  );
  return (
    <StepFrame
      isList
      title="Город продажи"
      submitText={submitText}
      isBusy={isLoading}
      onSubmit={submit}
      onBack={goBack}
      hideBack={isFromPreview}
    >
      <FlatList
        keyboardScrolling
        data={cities}
        extraData={city}
        keyExtractor={({ id }) => String(id)}
        contentContainerStyle={styles.content}
        ListHeaderComponent={
          <View style={styles.head}>
            {isEdit ? null : (
              <View style={styles.board}>
                <InfoBoard
                  title="Выберите город продажи"
                  text="Это нужно, чтобы покупателям было легче найти ваше объявление"
                />
              </View>
            )}
            <SearchPanel
              reference={field}
              placeholder={I.text("Город или населенный пункт")}
              isLoading={isLoading}
              onChangeText={change}
              onClear={text ? () => field.current?.clear() : undefined}
            />
          </View>
        }
        ListEmptyComponent={isLoading ? null : nothing}
        renderItem={({ item }) => (
          <Checker
            rounded
            titleRight
            title={item.title}
            searchText={text.trim()}
            numberOfLines={1}
            ellipsizeMode="tail"
            value={String(item.id) === String(city?.id)}
            style={styles.city}
            onValueChange={(isChosen) => enter(isChosen ? { id: Number(item.id), name: item.title } : undefined)}
          />
        )}
      />
    </StepFrame>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight } }) => ({
  content: { paddingBottom: indent.l },
  head: { paddingBottom: indent.s },
  // The search field below it has a margin of its own.
  board: { paddingHorizontal: indent.l, paddingTop: indent.l, marginBottom: -indent.l },
  city: { height: itemHeight.m, marginHorizontal: indent.l },
  nothing: { marginTop: indent.l, textAlign: "center", fontSize: fontSize.m, color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;
