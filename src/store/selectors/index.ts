export {
  slCarsCompilations,
  slCarsCount,
  slCarsCountAbout,
  slCurrentFilterInfo,
  slMainBanners,
  slRecentSuggestList,
  slSortType,
  slSuggestList,
  slUnpublishReasons,
} from "./search";
export { STORY_PLACEHOLDERS, slStoryList } from "./story";
export { slSubsSearch, slSubsSearchHasNew, slSubsSearchPush } from "./subsearch";
