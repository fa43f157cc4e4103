import { useEffect, useState } from "react";
import { useSelector } from "react-redux";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { Button } from "@/library/UI/Button";
import { Checker } from "@/library/UI/Checker";
import { FlatList } from "@/library/UI/FlatList";
import { ScrollShadow } from "@/library/UI/ScrollShadow";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { RootState } from "@/store/types";
import type { FilterRouteProps } from "../routes";
import { type OptionItem, slOptionList } from "../selectors/choices";
import { FILTER_LOAD_OPTIONS, type PickerItem } from "../types";
import { type Chosen, withToggled } from "./chosen";
import { FilterListHeader, ListPage } from "./chrome";

const isLoading = ({ loaded }: RootState) => Boolean(loaded[FILTER_LOAD_OPTIONS]);
const NONE: readonly OptionItem[] = [];
/** The lines come when the screen has slid in. */
const SLIDE_MS = 300;
const FIRST_LINES = 27;

/** Chooses the equipment that a car must have. */
export function OptionScreen({ currentValue, onChange, stack }: FilterRouteProps<"Option">) {
  const styles = useStyles(createStyles);
  const { GRAY } = useThemeColors();
  const options = useSelector(slOptionList);
  const isBusy = useSelector(isLoading) && options.length === 0;
  const [chosen, setChosen] = useState<Chosen<PickerItem> | undefined>(
    () => currentValue?.type && new Map(Object.entries(currentValue.type)),
  );
  const [isStill, setStill] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setStill(true), SLIDE_MS);
    return () => clearTimeout(timer);
  }, []);

  const save = () => {
    onChange({ ...currentValue, type: chosen && Object.fromEntries(chosen) });
    stack.pop();
  };
  return (
    <ListPage>
      <FilterListHeader title="Опции" handleBack={stack.pop} onClear={() => setChosen(undefined)} />
      <View style={styles.list}>
        <FlatList
          data={isStill ? options : NONE}
          extraData={chosen}
          initialNumToRender={FIRST_LINES}
          contentContainerStyle={styles.content}
          ListFooterComponent={isBusy ? <ActivityIndicator size="large" color={GRAY} /> : null}
          renderItem={({ item, index }) => (
            <View late isShow>
              {item.group_name === (options[index - 1]?.group_name ?? "") ? null : (
                <Text heading={2} style={styles.group}>
                  {item.group_name}
                </Text>
              )}
              <Checker
                titleRight
                title={item.title}
                value={chosen?.has(String(item.id))}
                numberOfLines={1}
                ellipsizeMode="tail"
                style={[styles.line, index < options.length - 1 && styles.divided]}
                onValueChange={() => setChosen((before = new Map()) => withToggled(before, item))}
              />
            </View>
          )}
        />
        <ScrollShadow />
      </View>
      <BottomToolPanel>
        <Button main text="Сохранить" onAction={save} />
      </BottomToolPanel>
    </ListPage>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  list: { flex: 1 },
  /** The last line can be scrolled above the button. */
  content: { paddingHorizontal: indent.l, paddingBottom: 100 },
  group: { marginTop: indent.xl, marginBottom: indent.s, fontSize: fontSize.m, fontWeight: fontWeight.semibold },
  line: { height: 36 },
  divided: { borderBottomWidth: 0.5, borderBottomColor: color.GRAY_BORDER },
})) satisfies StyleFactory;
