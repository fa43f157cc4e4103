/*
 * Draws a filter field as a pressable line with a modal sheet in which several dictionary items
 * can be ticked. The line shows the titles found in the form's value; pressing it opens the sheet,
 * whose ticks collect in a local map seeded from that same value. The rows read this map through
 * ChosenContext and send their presses back to toggle, which replaces it. The form learns of the
 * choice on submit, when the map is turned back into an object by id and given to onChange;
 * dismissing the sheet calls no onChange.
 */
import { useState } from "react";
import { useWindowDimensions } from "react-native";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "@/library/UI/FlatList";
import { ScrollShadow } from "@/library/UI/ScrollShadow";
import { SelectItem } from "@/library/UI/SelectItem";
import { SimpleModal } from "@/library/UI/SimpleModal";
import { useBottomInset } from "@/library/UI/useBottomInset";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import { ListPickerItem } from "../components/ListPickerItem";
import type { FieldProps } from "../components/types";
import type { ListItem } from "../selectors/choices";
import type { PickerItem } from "../types";
import { CheckRow, type Chosen, ChosenContext, withToggled } from "./chosen";
import { FilterBottomPanel, FilterListHeader } from "./chrome";

const { SEARCH_BODY_TYPE, SEARCH_COLOR, SEARCH_ENGINE, SEARCH_TRANSMISSON, SEARCH_DRIVE_UNIT } = ANALYTICS_EVENT_TYPE;
/**
 * Keyed by the field's name, because toggle looks the event up with it. A further field of type
 * "picker" needs its entry here.
 */
const SELECTION_EVENTS = {
  body: SEARCH_BODY_TYPE,
  color: SEARCH_COLOR,
  engine: SEARCH_ENGINE,
  transmission: SEARCH_TRANSMISSON,
  transmissionDrive: SEARCH_DRIVE_UNIT,
};

/** Lines that stand in for the items until they are loaded. */
const DUMMIES = [1, 2, 3];

/**
 * The sheet's height is computed from these figures and not measured, so a change to the look of
 * the header, panel or lines has to be carried over here.
 */
const HANDLE_HEIGHT = 28;
const HEADER_HEIGHT = 44;
const PANEL_HEIGHT = 80;
const LINE_HEIGHT = 48;
/** Of the window. */
const MOST = 0.9;

/** A field of which many may be ticked, in a sheet that is as high as its lines. */
export function Picker(props: FieldProps<"picker">) {
  const { title, name, placeholder, items } = props.field;
  const [isOpen, setOpen] = useState(false);
  const styles = useStyles(createStyles);
  const { height } = useWindowDimensions();
  // What the sheet needs besides its lines: 28 + 44 + 80 = 152, plus the bottom inset. Five items
  // then ask for 152 + 5 * 48 = 392 plus the inset, and an empty list counts its three dummies,
  // 152 + 144 = 296. In a window 600 high the result is capped at 540, and the list has to scroll.
  const frame = HANDLE_HEIGHT + HEADER_HEIGHT + PANEL_HEIGHT + useBottomInset();
  const { filter } = useActions();
  const open = () => {
    // The sheet opens without waiting for the request below, and shows the dummies while there are
    // no items.
    setOpen(true);
    // They may have failed to load before.
    if (items.length === 0) void filter.onGetDictionaries();
  };
  const close = () => setOpen(false);
  return (
    <>
      <ListPickerItem
        title={title}
        options={Object.values(props.value?.type ?? {}).flatMap((item) => item.title || [])}
        emptyListPlaceholder={placeholder}
        accessibilityLabel={al("filter", "mainScreen", "picker", name, "goToList")}
        onPress={open}
      />
      <SimpleModal
        disableScroll
        propagateSwipe
        aria-label={title}
        isShow={isOpen}
        height={Math.min(frame + LINE_HEIGHT * (items.length || DUMMIES.length), height * MOST)}
        style={styles.sheet}
        handleCloseModal={close}
      >
        <PickerItemsList {...props} handleBack={close} />
      </SimpleModal>
    </>
  );
}

function PickerItemsList({ field, value, onChange, handleBack }: FieldProps<"picker"> & { handleBack(): void }) {
  const { name, title, items, analyticsEvents } = field;
  const styles = useStyles(createStyles);
  // The initialiser runs on mount only, so a later change of value does not overwrite ticks in
  // progress. Object keys are strings, which is the form in which the rows look up their ids.
  const [chosen, setChosen] = useState<Chosen<PickerItem>>(() => new Map(Object.entries(value?.type ?? {})));
  const toggle = (item: ListItem, isChosen: boolean) => {
    // Unticking sends no event. The update below takes the previous map as its argument, so that
    // quick presses build on each other and none is lost.
    if (isChosen) Analytics.customEvent(SELECTION_EVENTS[name], { ...item });
    setChosen((before) => withToggled(before, item));
  };
  // Empties the draft alone; the form keeps its old value until submit, which then hands over an
  // empty object.
  const clear = () => {
    setChosen(new Map());
    Analytics.customEvent(analyticsEvents.clear.name, { type: analyticsEvents.clear.type });
  };
  return (
    <>
      <FilterListHeader statusBar={false} title={title} onClear={clear} />
      <ChosenContext value={chosen}>
        <View style={styles.list}>
          {items.length > 0 ? (
            <FlatList
              data={items}
              renderItem={({ item }) => (
                <View late isShow style={styles.line}>
                  <CheckRow item={item} onToggle={toggle}>
                    {item.color ? (
                      <View
                        style={[
                          styles.swatch,
                          { backgroundColor: item.color },
                          item.borderColor !== undefined && { borderWidth: 1, borderColor: item.borderColor },
                        ]}
                      />
                    ) : null}
                  </CheckRow>
                </View>
              )}
            />
          ) : (
            DUMMIES.map((id) => <SelectItem key={id} isDummy />)
          )}
          <ScrollShadow />
        </View>
      </ChosenContext>
      <FilterBottomPanel
        submitLabel="Выбрать"
        onSubmit={() => {
          // The value goes out before the sheet closes. An object lists integer-like ids in
          // ascending order, whatever the order of the ticks.
          onChange({ type: Object.fromEntries(chosen) });
          handleBack();
        }}
      />
    </>
  );
}

const createStyles = (({ simple: { borderRadius, indent } }) => ({
  sheet: { paddingBottom: 0 },
  list: { flex: 1 },
  line: { flexDirection: "row", marginHorizontal: indent.l },
  swatch: { width: 24, height: 24, marginRight: indent.m, borderRadius: borderRadius.normal },
})) satisfies StyleFactory;
