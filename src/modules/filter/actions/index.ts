import { onGetDictionaries } from "./onGetDictionaries";
import { onInitDeeplink } from "./onInitDeeplink";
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
  onInitDeeplink,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    filter: typeof filterActions;
  }
}
