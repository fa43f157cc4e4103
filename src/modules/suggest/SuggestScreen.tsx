import { useEffect, useEffectEvent, useRef, useState } from "react";
import { Keyboard, LayoutAnimation } from "react-native";
import { BindComponent, Section } from "@/library/screens";
import { type StyleFactory, Theme, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { DOWNWARDS, LinearGradient } from "@/library/UI/LinearGradient";
import { ListEnd } from "@/library/UI/ListEnd";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import type { TextInputHandle } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { isEmpty } from "@/library/Utils/objects";
import { SEARCH_BAR_HEIGHT, SEARCH_BAR_TOP_OFFSET } from "@/modules/search/types";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { type BoundProps, bind } from "@/store/bind";
import { slRecentSuggestList, slSecret, slSuggestList } from "@/store/selectors/search";
import type { RootState } from "@/store/types";
import { suggestActions } from "./actions";
import { EntryList } from "./components/EntryList";
import { HiddenPage } from "./components/HiddenPage";
import { SearchField } from "./components/SearchField";
import { SUGGEST_SEARCH, type SuggestEntry } from "./types";

const FADE_MS = 300;
const FOCUS_MS = 200;

const select = (state: RootState) => ({
  list: slSuggestList(state),
  recentList: slRecentSuggestList(state),
  isLoadSagestSearch: state.loaded[SUGGEST_SEARCH] ?? false,
  secret: slSecret(state),
  initValue: state.searcher.lastSearchText,
  hasHints: !isEmpty(state.searcher.suggestHints),
});

interface SuggestProps extends BoundProps<ReturnType<typeof select>, typeof suggestActions> {
  /** Brings the search bar of the screen below back to its place. */
  onCloseSuggest?(): void;
  disableAutofocus?: boolean;
}

function Suggest({
  list,
  recentList,
  isLoadSagestSearch,
  secret,
  initValue,
  hasHints,
  disableAutofocus,
  onCloseSuggest,
  onChange,
  onStopSearch,
  onOpenListCar,
  onClose,
  onDeleteRecent,
}: SuggestProps) {
  const styles = useStyles(createStyles);
  const colors = useThemeColors();
  const field = useRef<TextInputHandle>(null);
  const [searchText, setSearchText] = useState("");
  const [askedText, setAskedText] = useState<string>();
  const [way, setWay] = useState<{ leave(): void }>();

  /** Fades out and goes on from there; a second press meanwhile changes nothing. */
  const fadeOut = (leave: () => void) => {
    if (way) return;
    void onStopSearch();
    requestAnimationFrame(() => Keyboard.dismiss());
    setWay({ leave });
  };
  useEffect(() => {
    if (!way) return;
    const timer = setTimeout(way.leave, FADE_MS);
    return () => clearTimeout(timer);
  }, [way]);

  const ask = (text: string) => {
    void onChange({ text });
    setAskedText(text.trim());
  };
  const changeText = (text: string) => {
    ask(text);
    setSearchText(text);
  };
  // The store has the text of the last search that was answered. Without a text there are always examples.
  const hasEnded = askedText !== undefined && !isLoadSagestSearch && !way;
  const hasFailed = hasEnded && (askedText !== initValue || (askedText === "" && !hasHints));
  const hasNoHits = hasEnded && !hasFailed && askedText !== "" && list.length === 0;
  // The text was deleted, and the examples are still to come.
  const isOutdated = askedText === "" && initValue !== "";
  const open = (entry: SuggestEntry) =>
    fadeOut(() => {
      onCloseSuggest?.();
      void onOpenListCar(entry);
    });
  const cancel = () =>
    fadeOut(() => {
      void onClose();
      onCloseSuggest?.();
    });

  const begin = useEffectEvent(() => {
    if (list.length === 0) ask("");
    return disableAutofocus ? undefined : setTimeout(() => field.current?.focus(), FOCUS_MS);
  });
  useBackKey(() => {
    cancel();
    return true;
  });
  useEffect(() => {
    const timer = begin();
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (secret) requestAnimationFrame(() => Keyboard.dismiss());
  }, [secret]);

  const item = {
    searchText,
    onOpen: open,
    onDelete: ({ id }: SuggestEntry) => {
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      void onDeleteRecent({ id });
    },
  };
  return (
    <View late isShow={!way} durationHide={FADE_MS} style={styles.screen}>
      <View style={styles.top}>
        <SearchField
          ref={field}
          initValue={initValue}
          isLoading={isLoadSagestSearch}
          canClear={searchText !== ""}
          onChangeText={changeText}
          onClear={() => {
            field.current?.clear();
            field.current?.focus();
          }}
        />
        <View late isShow>
          <Button simple text="Отменить" style={styles.cancel} textStyle={styles.cancelText} onAction={cancel} />
        </View>
      </View>
      {secret ? (
        <HiddenPage uri={secret} />
      ) : (
        <View style={styles.lists}>
          <ScrollView keyboardScrolling contentContainerStyle={styles.content}>
            {searchText ? null : <EntryList title="Недавнее" entries={recentList} {...item} />}
            {hasFailed ? <Section hasFailed onRetry={() => ask(searchText)} /> : null}
            {hasNoHits ? (
              <Text i18n isTold style={styles.noHits}>
                Ничего не нашлось
              </Text>
            ) : null}
            <EntryList title={searchText ? undefined : "Примеры запросов"} entries={isOutdated ? [] : list} {...item} />
            <ListEnd />
          </ScrollView>
          <LinearGradient
            colors={[colors.GRADIENT_SCROLL1, colors.GRADIENT_SCROLL2]}
            {...DOWNWARDS}
            pointerEvents="none"
            style={styles.edge}
          />
        </View>
      )}
    </View>
  );
}

const createStyles = (({ color, simple: { indent, fontSize } }) => ({
  screen: {
    flex: 1,
    marginTop: Theme.theme.constants?.statusBarHeight,
    backgroundColor: color.BACKGROUND_CONTRAST,
  },
  top: {
    flexDirection: "row",
    alignItems: "center",
    gap: indent.l,
    marginTop: SEARCH_BAR_TOP_OFFSET,
    paddingLeft: indent.l,
    paddingRight: indent.s,
  },
  cancel: { width: 76, height: SEARCH_BAR_HEIGHT, alignItems: "center", justifyContent: "center" },
  cancelText: { fontSize: fontSize.s },
  lists: { flex: 1 },
  content: { paddingTop: indent.s },
  noHits: { padding: indent.l, textAlign: "center", fontSize: fontSize.m, color: color.SECONDARY_TEXT },
  edge: { position: "absolute", top: 0, left: 0, right: 0, height: 12 },
})) satisfies StyleFactory;

export const SuggestScreen = bind(select, suggestActions, "suggest")(BindComponent(Suggest, { isBack: false }));

declare module "@/feature/screens" {
  interface Screens {
    suggest: typeof SuggestScreen;
  }
}
