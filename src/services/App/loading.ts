import { ClientTokenType, RestV2 } from "@/api";
import { log } from "@/library/log";
import { dayjs, timeZone } from "@/library/Utils/dates";
import { isEmpty } from "@/library/Utils/objects";
import { tryToFill } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import { FirstScreen } from "@/services/FirstScreen";
import { Kavoscope } from "@/services/Kavoscope";
import { Platform } from "@/services/Platform";
import { SecureStorage } from "@/services/SecureStorage";
import { APP_FIRST_RUN, APP_UPDATE_DELTA_TIME_WITH_SERVER } from "@/store/app/types";
import type { MethodRegistry } from "@/store/methods";
import type { Operation, RootState } from "@/store/types";
import { initChat } from "./chat";
import { type AppContext, allEnded, run, runAside, runSideBySide, type Step } from "./context";
import { isWelcomeDue } from "./StartupActions";

const TEST_GROUPS = 20;

/** Compares the server's clock with the device's, until it has an answer: without one, messages are taken for new. */
export const learnTime = (): Operation<Promise<void>> => async (dispatch) => {
  try {
    const { milliseconds } = await RestV2.request("getCurrentTime");
    dispatch({ type: APP_UPDATE_DELTA_TIME_WITH_SERVER, payload: { delta: milliseconds - Date.now() } });
  } catch (error) {
    log("@app", "error learnTime", error);
    tryToFill(
      "time",
      () => true,
      () => dispatch(learnTime()),
    );
  }
};

/** Learns the server's time; for a signed-in user it also syncs his profile and time zone. */
export const syncClient =
  (func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const time = dispatch(learnTime());
    if (!getState().options.isAuth) return time;
    void dispatch(func.kavoid.getInfoUser({}, func));
    await RestV2.request("updateUserGeo", {
      tokens: [ClientTokenType.JWT],
      ip: RestV2.infoClient.ipAddress,
      timezone: timeZone.guess(),
      currentTime: dayjs().format("YYYY-MM-DDTHH:mm:ssZ"),
    });
    return time;
  };

export async function loadKavoClientId(app: AppContext): Promise<void> {
  if (!(await SecureStorage.getItem("clientId"))) await run(app, app.func.kavoid.loadKavoClientId, {});
}

export async function setUserCity(app: AppContext): Promise<void> {
  const { store, func } = app;
  if (!Platform.BuildType.isProd) await run(app, func.tools.initLocationsMock, {});
  const { options, dev } = store.getState();
  const isMocked = !Platform.BuildType.isProd && dev.isMockLocation;
  const location = isMocked ? dev.mockedLocation : options.automaticUserLocation;
  await run(app, func.search.onSetUserLocation, { location });
}

export async function geolocateUser(app: AppContext): Promise<void> {
  const hasNone = () => !app.store.getState().options.automaticUserLocation;
  await run(app, app.func.search.onGetCurrentRegion, {});
  if (hasNone()) tryToFill("city", hasNone, () => runAside("geolocateUser", geolocateUser(app)));
  runAside("setUserCity", setUserCity(app));
}

/** A user stays in one group for as long as the app is installed. */
export async function setBasicUserProperties({ store }: AppContext): Promise<void> {
  const second = new Date(store.getState().app.dateFirstOpen).getSeconds();
  await Analytics.setUserProperties({ ab_test_group: String(second % TEST_GROUPS) });
}

/** Loads what screens can't do without. After an outage it comes on its own. */
async function fill(app: AppContext, name: string, load: Step, read: (state: RootState) => object): Promise<void> {
  const hasNone = () => isEmpty(read(app.store.getState()));
  await run(app, load, {});
  if (hasNone()) tryToFill(name, hasNone, () => runAside(name, fill(app, name, load, read)));
}

export async function loadDictionaries(app: AppContext): Promise<void> {
  log("@app", "Загрузка словарей");
  const { filter, adsubmission, adList } = app.func;
  await allEnded([
    fill(app, "brands", filter.onLoadBrand, ({ dictionaries }) => dictionaries.brands),
    fill(app, "dictionaries", filter.onGetDictionaries, ({ dictionaries }) => dictionaries.transmissions),
    fill(app, "partners", filter.onLoadPartnerName, ({ dictionaries }) => dictionaries.partnersNames),
    fill(app, "options", filter.onSearchOption, ({ dictionaries }) => dictionaries.options),
    fill(app, "reasons", adList.onGetCarUnpublishReasons, ({ dictionaries }) => dictionaries.unpublishReasons),
    runSideBySide(app, [adsubmission.onSearchRegion, adsubmission.loadBrandsCatalog, adsubmission.onLoadOptions]),
  ]);
}

/** Loads the user's own lists. */
export async function loadSync(app: AppContext): Promise<void> {
  const { favorites, reports, adList, adsubmission, news, secondCallForm } = app.func;
  await runSideBySide(app, [
    favorites.onLoadCars,
    favorites.getSearchSubs,
    reports.onInit,
    adsubmission.onSendUnsent,
    adList.onLoadAdsInit,
    news.onLoadNewsInit,
    (_params, func) => secondCallForm.onClear({ isForce: false }, func),
  ]);
}

/** Loads what stands on the home screen, for a new user once he is welcomed: on a weak network it would hold that up. */
async function loadHome(app: AppContext, isWelcomed: boolean): Promise<void> {
  const { story, search } = app.func;
  if (isWelcomed) {
    setTimeout(FirstScreen.due.reach);
    await FirstScreen.covered.reached();
  }
  const home = runSideBySide(app, [
    search.onLoadCompilations,
    story.onLoadStories,
    search.onLoadMainScreenBanners,
    search.onGetBanners,
  ]);
  // Not in this task: drawing takes longer than most answers, and would hold the requests back.
  setTimeout(FirstScreen.due.reach);
  await home;
}

/** Loads what the app shows: first what stands on the home screen, then the rest. */
export async function loadInfo(app: AppContext): Promise<void> {
  const { search, popup } = app.func;
  const isWelcomed = isWelcomeDue(app.store);
  const home = loadHome(app, isWelcomed);
  // Below the welcome the home screen may give up waiting for cars that nobody has asked for yet.
  if (isWelcomed) FirstScreen.stands.waitFor(home);
  runAside("home", home);
  await FirstScreen.stands.reached();
  runAside("initChat", initChat(app));
  await allEnded([
    home,
    fill(app, "regions", search.onLoadRegions, ({ dictionariesGeo }) => dictionariesGeo.regions),
    runSideBySide(app, [search.onLoadPromo, popup.onLoadPopups]),
    loadDictionaries(app),
    loadSync(app),
  ]);
}

/** Registers the device and its user with the server. The first run counts as over only when all of it has worked. */
export async function main(app: AppContext): Promise<void> {
  const { store, func } = app;
  const { filter, kavoid, search } = func;
  await FirstScreen.stands.reached();
  await allEnded([
    store.dispatch(syncClient(func)),
    loadKavoClientId(app),
    fill(app, "constants", filter.onLoadDictionaryList, ({ dictionaries }) => dictionaries.constantsSupport),
    run(app, kavoid.registerDevice, {}).then(() => run(app, kavoid.sendPushInfo, {})),
    geolocateUser(app),
    setBasicUserProperties(app),
    run(app, search.onGetBannerFromBlackList, {}),
  ]);
  Kavoscope.report("APP_STARTED", "");
  store.dispatch({ type: APP_FIRST_RUN });
}
