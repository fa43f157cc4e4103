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
export { slSubsSearch, slSubsSearchHasNew, slSubsSearchPush } from "./subsearch";
