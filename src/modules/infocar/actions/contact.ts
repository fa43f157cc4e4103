import type { Id } from "@/api";
import { isShown } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { photoOfCar } from "@/library/Utils/cars";
import { getLoginType } from "@/library/Utils/status";
import { CHAT_OPEN_CHAT } from "@/modules/chat/types";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import type { MethodRegistry } from "@/store/methods";
import { watch } from "@/store/session";
import type { OpenCar } from "@/store/slices";
import type { Action, Operation, RootState } from "@/store/types";
import { carOfPress } from "../shown";
import {
  type CarChatRequest,
  INFOCAR_ANALITICS_OPEN_CHAT,
  INFOCAR_CREATE_LOCAL_EVENT,
  INFOCAR_OPEN_CHAT,
  type ServiceRequest,
} from "../types";
import { writeRequest } from "./requestText";

const loginOf = ({ options, user }: RootState) => getLoginType(options.isAuth, user.kavo_id_hash);

/** Who writes to the assistant must have a name. One who has none is asked first; then it goes on, for the same car. */
const withName =
  (run: () => Promise<void>, func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const isSameCar = watch(getState, { car: true });
    const onSuccess = () => {
      if (isSameCar()) void run();
    };
    if (!dispatch(func.entername.askName({ onSuccess }, func))) await run();
  };

const aboutCar = (car: OpenCar) => ({ chat_photo: photoOfCar(car), car_id: car.id, car_info: car });

/** The places to which the user comes back from a chat by way of the card. */
const UNDER_CHAT = ["listcar", "favorites", "report"];

/** Opens the chat about buying the open car. */
export const onOpenChat: Action<CarChatRequest> = (request, func) => (dispatch, getState) =>
  dispatch(
    withName(async () => {
      const car = carOfPress(getState());
      if (!car) return;
      const { from_label = PlaceApp.infocar, point = PointApp.discussBtn, type, withText } = request;
      const { isFromListcar = isShown("listcar") || isShown("favorites"), analytics = true } = request;
      log("@func", "infocar.onOpenChat", type, from_label);
      const info = request.info ?? type ?? withText?.EVENT?.eventParams?.type ?? "main";
      void clickstreamEvents.onSendLead({ point, place: from_label, info: info.toLowerCase().trim() });

      const { id: userId } = getState().user;
      const about = { carUuid: car.uuid, isNew: car.is_new, loginType: loginOf(getState()) };
      if (analytics) {
        const payload = { type: "Main", idCar: car.id, userID: userId, ...about };
        dispatch({ type: INFOCAR_ANALITICS_OPEN_CHAT, payload });
      }
      const isKept = isFromListcar || UNDER_CHAT.includes(Navigation.getScheme("chat.infocar") ?? "");
      if (isKept) dispatch({ type: INFOCAR_OPEN_CHAT, payload: { userId, ...about } });
      // One that was opened from a chat leads back there.
      else dispatch({ type: CHAT_OPEN_CHAT });
      const chat = {
        ...aboutCar(car),
        callback: request.callback,
        context_type: "car_buy",
        chat_name: [car.brand, car.model].filter(Boolean).join(" "),
        skip_welcome_message: request.skip_welcome_message,
        subject: request.subject,
        send_message: request.sendMessage,
        from_label,
      };
      void dispatch(func.chat.onInit(chat, func));
    }, func),
  );

/** Opens the chat about selling the user's own car. */
export const onOpenChatAd: Action<{ callback?(key: string): void }> =
  ({ callback }, func) =>
  (dispatch, getState) =>
    dispatch(
      withName(async () => {
        const car = carOfPress(getState());
        if (!car) return;
        log("@func", "infocar.onOpenChatAd", car.id);
        dispatch({ type: INFOCAR_OPEN_CHAT, payload: {} });
        const about = { idCar: car.id, carUuid: car.uuid, isNew: car.is_new, loginType: loginOf(getState()) };
        dispatch({ type: INFOCAR_ANALITICS_OPEN_CHAT, payload: { type: "Ad", ...about } });
        const from_label = PlaceApp.infocar;
        void clickstreamEvents.onSendLead({ point: PointApp.chatOpen, place: from_label });
        const names = [car.brand, car.model].map((name) => (name ? `${name} ` : ""));
        const chat_name = I.text("Продажа ") + names.join("");
        const chat = { ...aboutCar(car), callback, context_type: "car_sale", chat_name, from_label };
        void dispatch(func.chat.onInit(chat, func));
      }, func),
    );

interface FirstMessage extends Pick<ServiceRequest, "withText"> {
  text: string;
  /** Of the car. */
  id?: Id;
  isVin?: boolean;
}

/** How a chat sends a message of the card: a check by VIN is the business of a bot. */
function describe({ text, id, isVin, withText }: FirstMessage) {
  const bot = Config.config.chat.bots.AUTOHISTORY;
  return { id, text, withText, ...(isVin && { context_name: bot, desired_context_name: bot }) };
}

/** Keeps a message until its author has signed in and opens the chat. */
export const saveLocalMessage: Action<FirstMessage & { idChat: string }> =
  ({ idChat, ...message }) =>
  async (dispatch) => {
    const nameAction = message.isVin ? "chat.startBot" : "chat.onSendMessage";
    const payload = { id: idChat, nameAction, paramsAction: describe(message) };
    dispatch({ type: INFOCAR_CREATE_LOCAL_EVENT, payload });
  };

/** Opens the chat about the open car with a message on the user's behalf. */
export const onRequestInfo: Action<ServiceRequest> = (request, func) => async (dispatch, getState) => {
  const { type, withText } = request;
  log("@func", "infocar.onRequestInfo", type);
  const state = getState();
  const car = carOfPress(state);
  if (!car) return;
  const { isAuth } = state.options;
  const text = writeRequest(state, request);
  const isVin = type === CAR_INFO_BTN_TYPE.VIN;
  if (isVin) Navigation.setScheme("chat.report", "infocar");

  if (text) {
    const message = { id: car.id, isVin, text, withText };
    const remember = () => dispatch(saveLocalMessage({ idChat: car.uuid ?? "", ...message }, func));
    const isForBot = isVin && Config.checkFlag("isAutocodeRequest");
    const isSameUser = watch(getState);
    /** Messages go to the chat on screen. One whose chat was left meanwhile waits until it is opened again. */
    const send = async (key: string) => {
      if (!isAuth) return;
      const isInChat = () => String(getState().chat.targetIdChat) === String(key);
      if (!isForBot) await dispatch(func.chat.stopBot({ key }, func));
      if (!isSameUser()) return;
      if (!isInChat()) await remember();
      else if (isForBot) await dispatch(func.chat.startBot(describe(message), func));
      else await dispatch(func.chat.onSendMessage({ text, withText }, func));
    };
    if (!isAuth) await remember();
    const { customMsg: _written, ...chat } = request;
    const callback = (key: string) => void send(key);
    await dispatch(onOpenChat({ ...chat, skip_welcome_message: isForBot, analytics: false, callback }, func));
  }
  if (type) {
    const about = { idCar: car.id, carUuid: car.uuid, userID: state.user.id, isNew: car.is_new };
    dispatch({ type: INFOCAR_ANALITICS_OPEN_CHAT, payload: { type, ...about, loginType: loginOf(state) } });
  }
};

/** Calls the seller. */
export const onCallSupport: Action<{ phone: string }> =
  ({ phone }) =>
  async (_dispatch, getState) => {
    const { openCarId: carId } = getState().searcher;
    const params = { place: PlaceApp.infocar, carId, action: "dealer_call_button_click" };
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.DEALER_CALL, params);
    await Deeplink.onLinking(`tel:${phone}`);
  };
