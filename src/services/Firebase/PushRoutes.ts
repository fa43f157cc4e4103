import { SearchSubscription } from "@/api/records";
import { log } from "@/library/log";
import { isNotNullable, isObject } from "@/library/Utils/guards";
import { functionFast, functionLast, safeCall, sleep, until } from "@/library/Utils/timing";
import { addToQuery, fromDataToString } from "@/library/Utils/urls";
import type { PushMessage } from "@/platform/types";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { PushSender } from "@/services/PushSender";
import { SplashScreen } from "@/services/SplashScreen";
import {
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST,
  FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS,
} from "@/store/app/types";
import type { MethodRegistry } from "@/store/methods";
import type { ActionOf, ActionType } from "@/store/payloads";
import type { Action, AppStore } from "@/store/types";

/** A push message, or the parameters of a link that stands for one. */
type MessageSource = { [Field in keyof PushMessage]?: unknown };

/** The query of a link turns numbers and records into data; in a message every value is a text. */
const toText = (value: unknown) => (typeof value === "string" ? value : JSON.stringify(value));

function texts(record: unknown): Record<string, string> | undefined {
  if (!isObject(record)) return undefined;
  const given = Object.entries(record).filter(([, value]) => isNotNullable(value));
  return Object.fromEntries(given.map(([name, value]) => [name, toText(value)]));
}

function readMessage({ messageId, title, notification, data }: MessageSource): PushMessage {
  return { ...texts({ messageId, title }), data: texts(data), notification: texts(notification) };
}

const MAIN_STACK = "mainStack";
/** As links name chats, perhaps with parameters behind it. */
const CHAT_KEY = /^[\w:.=-]+(?:$|\?(?!\/))/;
const SAME_ROUTE_MS = 2000;
const SAME_EVENT_MS = 2000;
const OPEN_AD_MS = 500;
const TOAST_MS = 2000;

function parseSearch(json = "") {
  try {
    return SearchSubscription(JSON.parse(json));
  } catch {
    return undefined;
  }
}

/** The launch screen may still, or again, be shown when a push message brings the app to the front. */
function hideSplash(): void {
  SplashScreen.rebootOptions();
  SplashScreen.hide();
}

/** What the user asked for by a tap doesn't open behind anything, neither now nor once it has loaded. */
async function show(open: () => unknown): Promise<void> {
  await Navigation.dismissAllModals();
  await Navigation.dismissAllOverlay();
  await Navigation.uncovering(async () => open());
}

/**
 * Turns each push message into what it is about. With `isOpenApp` it came while the user was in the app, and
 * must not change the screen. Without it he has opened the message.
 */
export class PushRoutes {
  /** Set late in the start: until then no message is taken. */
  isReady = false;
  /** The chat that the user asked for last. */
  private wantedChat = "";

  constructor(
    protected readonly store: AppStore,
    readonly methods: MethodRegistry,
  ) {}

  runAction(source: MessageSource, isOpenApp = false): void {
    const message = readMessage(source);
    log("@firebase", "runAction", message, isOpenApp);
    const { data = {}, notification } = message;
    const { car_id, car_uuid, topic_key, seq } = data;
    const title = notification?.title ?? message.title;

    if (data.url && Config.config.boolean.isPushUrls) {
      void this.openUrl({ url: data.url, isOpenApp });
    } else if (data.event_name === "draft_review_finish") {
      if (!car_id) return;
      const { review_result, review_comments_count } = data;
      const comments = review_comments_count === undefined ? undefined : Number(review_comments_count);
      void this.openAds({ car_id, car_uuid, review_result, review_comments_count: comments, title, isOpenApp });
    } else if (data.event_name === "car_unpublished") {
      if (car_id) this.openEditAd({ car_id, title, isOpenApp });
    } else if (data.event_name === "car_subscription") {
      void this.openSearchSub({ car_uuid, search_subscription: data.search_subscription, isOpenApp });
    } else if (data.event_name === "news") {
      void this.openNews({ isOpenApp });
    } else if (isOpenApp) {
      const isOnScreen = topic_key && topic_key === this.store.getState().chat.targetIdChat;
      if (!isOnScreen) PushSender.send(message);
    } else if (topic_key) {
      void this.openChat({ topicKey: topic_key, seq });
    }
  }

  pushAnalytics({ data, notification }: PushMessage, isWithoutChat = false): void {
    const event = data?.event_name;
    if (event === "draft_review_finish" || event === "car_unpublished") return;
    if (event === "car_subscription") {
      const report = () => this.send({ type: FIREBASE_MASSEGING_NOTIFICATION_OPEN_SUBSEARCH_ANALYTICS });
      safeCall("push_analytics_car_subscription", report, SAME_EVENT_MS);
    } else if (!isWithoutChat) {
      // The title and the text are the sender's name and his message.
      const { marketing_label } = notification ?? {};
      const report = () =>
        this.send({
          type: FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT_ANALYTICS,
          payload: { marketing_label },
        });
      safeCall("push_analytics_chat", report, SAME_EVENT_MS);
    }
  }

  /** The gate for whatever a message asks for: from now on the app can show it. */
  protected untilReady = () => until(() => this.isReady && Navigation.getReady());

  /** Runs a route once the app can show it. Of the same kind only one is taken within a moment. */
  startAction(name: string, run: () => unknown): Promise<void> {
    return functionFast(name, () => void this.untilReady().then(() => this.attempt(name, run)), SAME_ROUTE_MS);
  }

  async openChat({ topicKey: key, seq }: { topicKey: string; seq?: string }): Promise<void> {
    // Anything may stand in a link. What names no chat would only empty the one that is open.
    if (!CHAT_KEY.test(key)) return;
    this.wantedChat = key;
    await this.startAction(`openChat ${key}`, async () => {
      this.send({ type: FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT });
      // The chat opens meanwhile, and loads them itself: this way they mostly come before the live channel does.
      void this.attempt("openChat", async () => {
        const msgResponse = await this.call(this.methods.chat.loadMsgHttp, { key, seq: Number(seq) || 0 });
        await this.call(this.methods.chat.saveMsg, { key, msgResponse });
      });
      await show(async () => {
        if (this.wantedChat !== key) return;
        // A link may stand for the message: what its key says besides the chat is nothing that the user has said.
        const link = addToQuery(`${Deeplink.links().OPEN_CHAT}/${key}`, { seq });
        await Deeplink.onLinking(link, { isFromOutside: true });
      });
      await sleep(200);
      hideSplash();
    });
  }

  async openAds(ad: {
    car_id: string;
    car_uuid?: string;
    review_result?: string;
    review_comments_count?: number;
    title?: string;
    isOpenApp: boolean;
  }): Promise<void> {
    const { car_id, car_uuid = "", review_result, review_comments_count, title, isOpenApp } = ad;
    log("@firebase", "openAds", ad);
    await this.startAction("openAds", async () => {
      const isApproved = review_result === "approved";
      // It ends the editing of an ad. Who is in the middle of that goes on: the ad is loaded anew in any case.
      if (!Navigation.isOpen("adsubmission")) {
        this.send({
          type: FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS,
          payload: { id: Number(car_id), review_result, review_comments_count, is_published: isApproved },
        });
      }
      void this.attempt("openAds", () => this.call(this.methods.adList.onUpdateAd, { carId: car_id }));

      const openOwn = () => this.call(this.methods.adList.onOpenAd, { id: car_id, uuid: car_uuid });
      const openInMarket = () => this.call(this.methods.infocar.openAdInMarket, { uuid: car_uuid });
      const open = () =>
        show(async () => {
          await Navigation.popToRoot(MAIN_STACK);
          if (isApproved && review_comments_count === 0) functionLast("openAdsSearch", openInMarket, OPEN_AD_MS);
          else functionLast("openAdsInfo", openOwn, OPEN_AD_MS);
        });
      if (isOpenApp) {
        this.offer(title, open);
      } else {
        await open();
        hideSplash();
      }
    });
  }

  openEditAd({ car_id, title, isOpenApp }: { car_id: string; title?: string; isOpenApp: boolean }): void {
    const loading = this.attempt("openEditAd", () => this.call(this.methods.adList.onUpdateAd, { carId: car_id }));
    const open = async () => {
      await loading;
      await show(() =>
        this.send(
          this.store.getState().ad.cars[car_id]
            ? { type: FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS, payload: { id: car_id } }
            : // It couldn't be loaded: the list tells that, and tries again.
              { type: "Adlist/AD_LIST_OPEN_SCREEN" },
        ),
      );
    };
    if (isOpenApp) {
      this.offer(title, open);
    } else {
      void this.attempt("openEditAd", open);
      hideSplash();
    }
  }

  async openSearchSub(push: { car_uuid?: string; search_subscription?: string; isOpenApp: boolean }): Promise<void> {
    await sleep(1500);
    await this.startAction("openSearchSub", async () => {
      const sub = parseSearch(push.search_subscription);
      if (!sub) return;
      await this.call(this.methods.favorites.onPushUpdateSearchSub, { sub });
      if (push.isOpenApp) return;
      const { OPEN_INFO_CAR, OPEN_SEARCH } = Deeplink.links();
      const link = push.car_uuid
        ? `${OPEN_INFO_CAR}/${encodeURIComponent(push.car_uuid)}${fromDataToString({ type: "push" })}`
        : OPEN_SEARCH + fromDataToString(sub.search_filter ?? {});
      await show(() => Deeplink.onLinking(link));
      if (!push.car_uuid) await this.call(this.methods.favorites.onReadSearchSub, { id: sub.id });
    });
  }

  async openNews({ isOpenApp }: { isOpenApp: boolean }): Promise<void> {
    if (isOpenApp) {
      await this.attempt("openNews", () => this.call(this.methods.news.onLoadNewsInit, {}));
      return;
    }
    await this.startAction("openNews", async () => {
      await show(() => this.call(this.methods.news.onOpenNews, {}));
      await sleep(200);
      hideSplash();
    });
  }

  async openUrl({ url = "", isOpenApp }: { url?: string; isOpenApp: boolean }): Promise<void> {
    if (isOpenApp) {
      await sleep(500);
      await Deeplink.onLinking(url, { isFromOutside: true });
      return;
    }
    await this.startAction("openUrl", async () => {
      await sleep(500);
      await show(() => Deeplink.onLinking(url, { isFromOutside: true }));
      await sleep(300);
      hideSplash();
    });
  }

  errorEvent(place: string, error: unknown): void {
    log("@firebase", "messaging", `Error in ${place}: ${error}`);
  }

  /** Shows the message in a toast; what it is about opens when the user taps it. */
  private offer(text: string | undefined, method: () => unknown): void {
    this.send({ type: FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST, payload: { text, time: TOAST_MS, method } });
  }

  private send<T extends ActionType>(action: ActionOf<T>): void {
    this.store.dispatch(action);
  }

  private call<P, R>(action: Action<P, R>, params: P): R {
    return this.store.dispatch(action(params, this.methods));
  }

  private async attempt(place: string, run: () => unknown): Promise<void> {
    try {
      await run();
    } catch (error) {
      this.errorEvent(place, error);
    }
  }
}
