import { startTransition, useEffect, useEffectEvent, useRef, useState } from "react";
import { Keyboard } from "react-native";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { SearchFormClearType } from "@/library/constants/filter";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ButtonsFrame } from "@/library/UI/ButtonsFrame";
import { CustomToast, type CustomToastHandle } from "@/library/UI/CustomToast";
import { useFormStore } from "@/library/UI/Form";
import { Header } from "@/library/UI/Header";
import { type ScrollHandle, ScrollView } from "@/library/UI/ScrollView";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { createSelector } from "@/store/selectors/createSelector";
import { useActions } from "@/store/useActions";
import { BottomPanel } from "./components/BottomPanel";
import { Field } from "./components/Field";
import { FilterFormContext } from "./components/FilterForm";
import { radiusFor } from "./components/radius";
import type { FilterStack } from "./routes";
import { slFilterFieldsConfig } from "./selectors/fields";
import { slFirstChanges, slGlobalFilter } from "./selectors/form";
import type { FilterFormValues, SearchNotice } from "./types";

/** Of the last notice. */
const TOAST_MS = 5000;
/** Where the credit stands after the form has scrolled to it: what is above stays in sight. */
const BLOCK_TOP = 166;

/** More fields than a phone shows at once. */
const SEEN_AT_FIRST = 10;

interface MainScreenProps {
  stack: FilterStack;
  /** Anything: scrolls to the credit. */
  showBlock?: unknown;
}

/** The current search as the form shows it. */
const slSearch = createSelector(
  [slGlobalFilter],
  (values): FilterFormValues => ({ ...values, radius: radiusFor(values.region, values.radius) }),
);

const NO_CHANGES: FilterFormValues = {};

/** The form of the filter. It keeps what the user changes, until he asks for the offers. */
export function MainScreen({ stack, showBlock }: MainScreenProps) {
  const styles = useStyles(createStyles);
  const { filter } = useActions();
  const search = useSelector(slSearch);
  const fields = useSelector(slFilterFieldsConfig);
  // What stands in a list is a search already, also when it restricts nothing.
  const firstChanges = useSelector(slFirstChanges);
  const initial = Navigation.isOpen("listcar") ? NO_CHANGES : firstChanges;
  const form = useFormStore({ initial, onSubmit: (changes) => filter.onSave(changes) });
  const list = useRef<ScrollHandle>(null);
  const toast = useRef<CustomToastHandle>(null);
  const [canScroll, setScrolling] = useState(true);
  // What lies below the edge of the screen is drawn once the rest stands.
  const [isWhole, setWhole] = useState(false);
  useEffect(() => startTransition(() => setWhole(true)), []);

  const count = () => void filter.onCheckCars(form.get().values);
  const context = { form, search, stack, count, setScrolling };
  const countFirst = useEffectEvent(count);
  useEffect(() => countFirst(), []);

  const clear = () => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.SEARCH_FORM_CLEAR, { type: SearchFormClearType.TotalSearch });
    Keyboard.dismiss();
    for (const { name } of fields) if (name !== "region" && name !== "radius") form.change(name, undefined);
    count();
  };
  const showNotice = ({ text, action }: SearchNotice) =>
    toast.current?.handleOpen({ text, onAction: action, time: TOAST_MS });
  const save = () =>
    void filter.onSubscription({ filter: form.get().values, onResolve: showNotice, label: "from_filtres" });

  const hasScrolled = useRef(false);
  const scrollTo = (top: number) => {
    if (!showBlock || hasScrolled.current) return;
    hasScrolled.current = true;
    requestAnimationFrame(() => list.current?.scrollView?.scrollTo({ y: Math.max(0, top - BLOCK_TOP) }));
  };

  return (
    <View accessibilityLabel={al("filter", "mainScreen")} style={styles.screen}>
      <Header
        leftItem={{ text: "Закрыть", textStyle: styles.action, onAction: () => void filter.onClose() }}
        centerItem={{ text: "Фильтры" }}
        rightItem={{
          text: "Очистить",
          textStyle: styles.action,
          accessibilityLabel: al("filter", "mainScreen", "clear"),
          onAction: clear,
        }}
      />
      <ButtonsFrame style={styles.list}>
        <View style={styles.list}>
          <FilterFormContext value={context}>
            <ScrollView
              ref={list}
              keyboardScrolling
              scrollEnabled={canScroll}
              style={styles.list}
              contentContainerStyle={styles.content}
            >
              {(isWhole ? fields : fields.slice(0, SEEN_AT_FIRST)).map((field) => (
                <View
                  key={field.name}
                  onLayout={field.name === "credit" ? ({ nativeEvent }) => scrollTo(nativeEvent.layout.y) : undefined}
                >
                  <Field field={field} />
                </View>
              ))}
            </ScrollView>
          </FilterFormContext>
          <CustomToast ref={toast} />
        </View>
        <BottomPanel form={form} onShow={() => void form.submit()} onSave={save} />
      </ButtonsFrame>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  action: { fontSize: fontSize.medium, fontWeight: fontWeight.regular, color: color.TEXT_CANSEL_SUGGEST },
  list: { flex: 1 },
  content: { paddingBottom: indent.xl },
})) satisfies StyleFactory;
