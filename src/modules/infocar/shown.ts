import { isShown } from "@/feature";
import { rusToLatin } from "@/library/Utils/text";
import type { OpenCar } from "@/store/slices";
import type { RootState } from "@/store/types";
import { INFOCAR_LOAD_INFO } from "./types";

/** The app writes ids in shared links in small letters. */
export const isSameCar = (first = "", second = ""): boolean => first.toLowerCase() === second.toLowerCase();

/** "loading" also until the first load has begun: what the store still holds then is another car. */
type CardState = "loading" | "shown" | "failed" | "missing";

/** Whether the car that was opened is there. Until it is, nothing of a car is drawn, and nothing acts on one. */
export function slCardState({ searcher, loaded }: RootState): CardState {
  const { openCar, openCarId, hasCarFailed, isCarMissing } = searcher;
  if (loaded[INFOCAR_LOAD_INFO]) return "loading";
  if (openCar.id !== undefined && isSameCar(openCar.uuid, openCarId)) return "shown";
  if (!hasCarFailed) return "loading";
  return isCarMissing ? "missing" : "failed";
}

/** The car that a press is about; nothing while the card has none. A list puts the car of a credit in the same place. */
export const carOfPress = (state: RootState): OpenCar | undefined =>
  isShown("infocar") && slCardState(state) !== "shown" ? undefined : state.searcher.openCar;

/** The user's own ad is managed, any other car is bought. */
export const slIsOwnAd = ({ searcher }: RootState): boolean => Boolean(searcher.openCar.isAd);

/** The car's page on the product's site. */
export const carPath = ({ brand, model, uuid = "" }: Pick<OpenCar, "brand" | "model" | "uuid">): string =>
  ["/cars/all", rusToLatin(brand), rusToLatin(model), uuid].join("/").toLowerCase();

/** Of the car that others can open, too. */
export function slCarPath(state: RootState): string | undefined {
  const { openCar, openCarId } = state.searcher;
  if (slCardState(state) !== "shown") return openCarId && `/cars/all/${openCarId}`;
  return slIsOwnAd(state) ? undefined : carPath(openCar);
}
