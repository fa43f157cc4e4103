import type { UserCity } from "@/api/records";
import { Config, SourceConfig } from "@/services/Config";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import { sortStands } from "./stands";

const mockLocations: UserCity[] = [
  { id: 1, regionId: 1, name: "Москва", geo: { lon: 37.620405, lat: 55.7540471 } },
  { id: 18, regionId: 13, name: "Санкт-Петербург", geo: { lon: 30.3159004, lat: 59.9391313 } },
  { id: 73, regionId: 54, name: "Сыктывкар", geo: { lon: 50.8358151, lat: 61.6686617 } },
];

/** The cities that can stand in for that of the user. */
export const slMockLocations = (): UserCity[] => mockLocations;

const NEEDS_LOGIN = "Требуется авторизация";
const NOT_FOUND = "Не найден";

interface TimeRow {
  id: number;
  title: string;
  time: number | string;
}

const rowsOf = (times: Record<string, number>): TimeRow[] =>
  Object.entries(times).map(([title, time], id) => ({ id, title, time }));

function configSource(): string {
  const source = Config.getSource();
  return source === SourceConfig.REMOTE ? `${Config.getProvider()}, ${source}` : source;
}

/** What the developers' screen shows. Every update of the configuration changes `dev`, too. */
export const slTools = createSelector(
  [
    ({ dev }: RootState) => dev,
    ({ app }: RootState) => app.infoDevice,
    ({ app }: RootState) => app.infoRest,
    ({ app }: RootState) => app.infoSocket,
    ({ user }: RootState) => user.id,
    ({ options }: RootState) => options.automaticUserLocation,
    slMockLocations,
  ],
  (dev, infoDevice, infoRest, infoSocket, userId, automaticUserLocation, locations) => {
    const socketRows = rowsOf(infoSocket);
    return {
      defaultUrl: dev.defaultUrl,
      deviceId: String(infoDevice.device_id ?? ""),
      token: dev.tokenKavo || NEEDS_LOGIN,
      tokenPerma: dev.tokenPerma || NEEDS_LOGIN,
      userKavoId: String(userId || NEEDS_LOGIN),
      fcmToken: dev.fcmToken || NOT_FOUND,
      hmsToken: dev.hmsToken || NOT_FOUND,
      infoRest: { title: "Время выполнения запросов REST", case: rowsOf(infoRest) },
      infoSocket: {
        title: "Время выполнения запросов Socket",
        case: socketRows.length > 0 ? socketRows : [{ id: 0, title: "Пока нет запросов", time: "" }],
      },
      standUrls: Object.values(Config.config.dev.standUrls)
        .filter((stand) => typeof stand === "string")
        .sort(sortStands(dev.favoriteStands)),
      favoriteStands: dev.favoriteStands,
      configSource: configSource(),
      isDemoMode: dev.isDemoMode,
      isMockLocation: dev.isMockLocation,
      mockedLocation: dev.mockedLocation,
      mockLocations: locations,
      automaticUserLocation,
    };
  },
);

/** Whether a value is there to be copied. */
export const isThere = (value: string): boolean => value !== "" && value !== NEEDS_LOGIN;
