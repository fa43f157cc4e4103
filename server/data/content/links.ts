import { webHost } from "@/platform/productSettings";

/** A page of the product's web site, which opens in the app. */
export function pageLink(path: string): string {
  return `https://${webHost}${path}`;
}

/** The same as editors write it when they are in a hurry. */
export const bareLink = (path: string): string => webHost + path;

/** Who pays for a sample of advertising. */
export const advertisement = { text: "Рекламодатель: ООО «Велора», ИНН 7700000000" };

/** Where the user's own car is bought back, and the button that ends it. */
export const buyoutForm = { uri: pageLink("/sell_car_velora/"), finishButtonId: "finish", advertisement: { text: "" } };
