import { type Link, sends } from "@/feature";
import { fromDataToString } from "@/library/Utils/urls";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink } from "@/services/Deeplink";
import { perUser } from "@/store/memory";
import type { Action } from "@/store/types";
import { type Brand, brands } from "./brands";

interface LeaveRequest {
  /** What was pressed: the button at the top, that of a model, or the one for those who found none. */
  type: "main" | "model" | "noModel";
  model: string;
}

/** What the user says first in the chat. */
const greetings: Record<LeaveRequest["type"], (brand: string, model: string) => string> = {
  main: (brand) => `Здравствуйте, интересует заявка на ${brand}.`,
  model: (_brand, model) => `Здравствуйте, интересует заявка на ${model}`,
  noModel: (brand) => `Здравствуйте, интересует заказ ${brand}, но у вас нет интересующей меня модели.`,
};

function startChat({ key, name, place, points }: Brand, { type, model }: LeaveRequest) {
  void clickstreamEvents.onSendLead({ point: points[type], place, type: key });
  const query = fromDataToString({ send_message: greetings[type](name, model), is_show_onboarding: false });
  void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/order_${key}${query}`);
}

/** Of several requests before a login only the last one is meant, whatever brand they were for. */
const requests = perUser<{ last?: LeaveRequest }>(() => ({}));

/** Leads to the manager who takes orders for the brand. A guest signs in first. */
const onLeaveRequest =
  (brand: Brand): Action<LeaveRequest> =>
  (request, func) =>
  async (dispatch, getState) => {
    const { type, model } = request;
    const { isAuth } = getState().options;
    dispatch({ type: brand.modelType, payload: { model } });
    Analytics.customEvent(brand.points[type]);
    const own = requests();
    own.last = request;
    if (isAuth) {
      startChat(brand, request);
      return;
    }
    const callback = () => {
      if (own.last === request) startChat(brand, request);
    };
    await dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
    const query = fromDataToString({ mod: brand.key, text: model });
    await Deeplink.onLinking(`${Deeplink.links().OPEN_KAVO_ID}${query}`, { from: brand.place });
  };

const actionsOf = (brand: Brand) => ({
  onLeaveRequest: onLeaveRequest(brand),
  onInitDeeplink: sends<typeof brand.openType, Link>(brand.openType),
  onBackToSearch: sends(brand.closeType),
});

export const teslaActions = actionsOf(brands.tesla);
export const cheryActions = actionsOf(brands.chery);

declare module "@/store/methods" {
  interface MethodRegistry {
    tesla: typeof teslaActions;
    chery: typeof cheryActions;
  }
}
