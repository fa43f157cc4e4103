import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import type { Action } from "@/store/types";

interface PartnerCar {
  partnerBrand?: string;
  partnerModel?: string;
  partner?: string;
}
interface CatalogIds {
  brandId?: number;
  modelId?: number;
}

const UNKNOWN = "NO_DATA";

async function find({ partnerBrand: brand, partnerModel: model, partner }: PartnerCar): Promise<CatalogIds> {
  if (!(brand || model) || brand === UNKNOWN || model === UNKNOWN) return {};
  try {
    const car = { brand: brand ?? "", model: model ?? "", partner, tokens: [ClientTokenType.JWT] };
    const { brands, models } = await RestV2.request("getCatalogByPartnerCar", car);
    return { brandId: brands?.list?.[0]?.id, modelId: models?.list?.[0]?.id };
  } catch {
    return {};
  }
}

/** The ids in our catalogue of a car that a partner names in his own words. */
export const onGetCatalogByPartnerCar: Action<PartnerCar, Promise<CatalogIds>> = (car) => async () => {
  const found = await find(car);
  log("@func", "search.onGetCatalogByPartnerCar res", found);
  return found;
};
