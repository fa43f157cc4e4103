import { type ReactNode, type Ref, useEffect, useEffectEvent, useRef, useState } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import type { SearchFormClearType } from "@/library/constants/filter";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { ScrollShadow } from "@/library/UI/ScrollShadow";
import { SearchPanel } from "@/library/UI/SearchPanel";
import type { TextInputHandle } from "@/library/UI/TextInput";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";

/** The whole list, a search that has nothing to show yet, or what was found. */
type ListState = "initial" | "loading" | "searching";

const PAUSE_MS = 200;

interface SearchOptions<Item> {
  items: readonly Item[];
  /** The text is in lower case. */
  isMatch(item: Item, text: string): boolean;
  onNothingFound?(): void;
}

interface ListSearch {
  state: ListState;
  field: Ref<TextInputHandle>;
  change(text: string): void;
  clear(): void;
}

/** Looks through a list once the user has paused. What was found stays until there is something new. */
export function useListSearch<Item>({ items, isMatch, onNothingFound }: SearchOptions<Item>) {
  const field = useRef<TextInputHandle>(null);
  const pause = useTimer();
  const [state, setState] = useState<ListState>("initial");
  const [search, setSearch] = useState({ text: "" });
  const text = search.text.toLowerCase();
  const found = text ? items.filter((item) => isMatch(item, text)) : [];

  const tellResult = useEffectEvent(() => {
    if (text && found.length === 0) onNothingFound?.();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each finished search has one result
  useEffect(() => tellResult(), [search]);

  const change = (next: string) => {
    pause.stop();
    if (!next) return setState("initial");
    setState((before) => (before === "searching" ? before : "loading"));
    pause.start(() => {
      setSearch({ text: next });
      setState("searching");
    }, PAUSE_MS);
  };
  const clear = () => {
    field.current?.clear();
    change("");
  };
  return { found, state, field, change, clear };
}

interface SearchFieldProps {
  search: ListSearch;
  placeholder: string;
  /** What is searched for, for analytics. */
  type: SearchFormClearType;
}

export const SearchField = ({ search: { state, field, change, clear }, placeholder, type }: SearchFieldProps) => (
  <SearchPanel
    reference={field}
    placeholder={placeholder}
    onChangeText={change}
    onClear={state === "initial" ? undefined : clear}
    onFocus={() => Analytics.customEvent(ANALYTICS_EVENT_TYPE.SEARCH_FORM_SEARCH_TAB, { type })}
  />
);

interface SearchViewTransitionProps {
  state: ListState;
  renderInitialState(): ReactNode;
  renderSearchingState(): ReactNode;
}

/** Fades between the list and what was found in it. Both stay, and so do their scroll positions. */
export function SearchViewTransition({ state, renderInitialState, renderSearchingState }: SearchViewTransitionProps) {
  const styles = useStyles(createStyles);
  const { GRAY } = useThemeColors();
  // The list opens sooner without what nobody has searched for.
  const [hasSearched, setSearched] = useState(false);
  if (state === "searching" && !hasSearched) setSearched(true);
  return (
    <View style={styles.area}>
      <View late isShow={state === "loading"} style={styles.spinner}>
        <ActivityIndicator color={GRAY} />
      </View>
      <View late isShow={state === "searching"} style={styles.layer}>
        {hasSearched ? renderSearchingState() : null}
      </View>
      <View late isShow={state === "initial"} style={styles.layer}>
        {renderInitialState()}
      </View>
      <ScrollShadow />
    </View>
  );
}

const createStyles = (({ macro, simple: { indent } }) => ({
  area: { flex: 1, marginTop: indent.s },
  spinner: { position: "absolute", top: indent.s, left: 0, right: 0 },
  layer: macro.absoluteFillObject,
})) satisfies StyleFactory;
