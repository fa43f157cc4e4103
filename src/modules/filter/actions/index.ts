import { type Link, later, sends } from "../../later";
import { FILTER_OPEN } from "../types";

export const filterActions = {
  onLoadDictionaryList: later(),
  onLoadBrand: later(),
  onGetDictionaries: later(),
  onLoadPartnerName: later(),
  onSearchOption: later(),
  onInitDeeplink: sends<Link>(FILTER_OPEN, ({ infoUrl }) => ({ showBlock: infoUrl.parameters.show_block })),
};
