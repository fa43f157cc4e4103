import { type Link, sends } from "../../later";
import { FILTER_OPEN } from "../types";
import { onGetDictionaries } from "./onGetDictionaries";
import { onLoadBrand } from "./onLoadBrand";
import { onLoadDictionaryList } from "./onLoadDictionaryList";
import { onLoadPartnerName } from "./onLoadPartnerName";
import { onSearchOption } from "./onSearchOption";

export const filterActions = {
  onLoadDictionaryList,
  onLoadBrand,
  onGetDictionaries,
  onLoadPartnerName,
  onSearchOption,
  onInitDeeplink: sends<Link>(FILTER_OPEN, ({ infoUrl }) => ({ showBlock: infoUrl.parameters.show_block })),
};
