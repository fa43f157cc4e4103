import type { UploadedFile } from "../multipart";
import { createAccounts } from "./accounts";
import { createAds } from "./ads";
import { createCars } from "./cars";
import { createChats, type Publish } from "./chats";
import { carSelectionTalk, isShownInVideo } from "./content/carSelection";
import { carTalk } from "./content/carTalk";
import { createLogins } from "./logins";
import { createOrders } from "./orders";
import { createSessions } from "./sessions";

/** All that the server knows and endpoints may change; made anew at every reset. */
export function createWorld(publish: Publish) {
  const cars = createCars();
  const accounts = createAccounts(cars);
  const chats = createChats(publish);
  const { busiest } = accounts;
  const [asked, chosen] = cars.filter(({ contact_type }) => contact_type === "dealer");
  chats.openForCar(busiest, asked);
  chats.openTalk(busiest, chosen, carTalk);
  const found = cars.find(isShownInVideo);
  if (found) chats.openTalk(busiest, "car_select", carSelectionTalk(found));
  return {
    cars,
    accounts,
    chats,
    ads: createAds(cars, busiest),
    logins: createLogins(),
    sessions: createSessions(accounts),
    orders: createOrders(),
    /** Files that users sent, by the name they got. */
    uploads: new Map<string, UploadedFile>(),
    /** Device → the employee number that was entered on it. */
    employeeNumbers: new Map<string, string>(),
    /** What clients have told the bank, by the ids of their applications. */
    filledApplications: new Map<string, object>(),
  };
}

export type World = ReturnType<typeof createWorld>;
