import { lazyScreen } from "@/library/screens";
import { type BoundProps, bind } from "@/store/bind";
import { slRecentSuggestList, slSuggestList } from "@/store/selectors";
import { slSecret } from "@/store/selectors/secret";
import type { RootState } from "@/store/types";
import { suggestActions } from "./actions";
import { SUGGEST_SEARCH } from "./types";

declare module "@/store/methods" {
  interface MethodRegistry {
    suggest: typeof suggestActions;
  }
}

const select = (state: RootState) => ({
  list: slSuggestList(state),
  recentList: slRecentSuggestList(state),
  isLoadSagestSearch: state.loaded[SUGGEST_SEARCH] ?? false,
  secret: slSecret(state),
  initValue: state.searcher.lastSearchText,
});

export type SuggestScreenProps = BoundProps<ReturnType<typeof select>, typeof suggestActions> & {
  /** Brings the search bar of the screen below back to its place. */
  onCloseSuggest?(): void;
  disableAutofocus?: boolean;
};

export const SuggestScreen = bind(
  select,
  suggestActions,
  "suggest",
)(lazyScreen(() => import("./Screen"), { isClear: true }));
