import type { UploadedFile } from "../multipart";
import { createAccounts } from "./accounts";
import { createAds } from "./ads";
import { type Car, createCars } from "./cars";
import { createChats, type Publish } from "./chats";
import { carSelectionTalk, isFound } from "./content/carSelection";
import { carTalk, isTalkedAbout } from "./content/carTalk";
import { createLogins, type SendText } from "./logins";
import { createOrders } from "./orders";
import { createSessions } from "./sessions";

/** All that the server knows and endpoints may change; made anew at every reset. */
export function createWorld(publish: Publish, sendText: SendText = () => {}) {
  const cars = createCars();
  const accounts = createAccounts(cars);
  const chats = createChats(publish);
  const { busiest } = accounts;
  const pick = (isWanted: (car: Car) => boolean) => {
    const car = cars.find(isWanted);
    if (!car) throw new Error(`no such car on the market: ${isWanted}`);
    return car;
  };
  const chosen = pick(isTalkedAbout);
  const found = pick(isFound);
  // At the end of the talk it is kept for her.
  chosen.is_published = false;
  busiest.favourites.add(chosen.id);
  chats.openForCar(
    busiest,
    pick((car) => car !== chosen && car.contact_type === "dealer"),
  );
  chats.openTalk(busiest, chosen, carTalk);
  chats.openTalk(busiest, "car_select", carSelectionTalk(found));
  return {
    cars,
    accounts,
    chats,
    ads: createAds(cars, busiest),
    logins: createLogins(sendText),
    sessions: createSessions(accounts),
    orders: createOrders(found),
    /** Files that users sent, by the name they got. */
    uploads: new Map<string, UploadedFile>(),
    /** Device → the employee number that was entered on it. */
    employeeNumbers: new Map<string, string>(),
    /** What clients have told the bank, by the ids of their applications. */
    filledApplications: new Map<string, object>(),
  };
}

export type World = ReturnType<typeof createWorld>;
