import {
  event,
  type Feature,
  type Given,
  isShown,
  laterCode,
  light,
  on,
  pop,
  push,
  reportCarView,
  withVideo,
} from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { Theme } from "@/library/theme";
import { AD_LIST_CLOSE_INFO_AD, AD_LIST_OPEN_INFO_CAR } from "@/modules/adList/types";
import { CHAT_OPEN_INFO_CAR } from "@/modules/chat/types";
import { FAVORITES_OPEN_CAR } from "@/modules/favorites/types";
import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { REPORT_OPEN_INFOCAR } from "@/modules/report/types";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { onInitDeeplink } from "./actions/open";
import { DummyScreen } from "./components/DummyScreen";
import {
  INFO_CAR_LOAD_SIMILAR_CARS,
  INFO_CAR_OPEN_SIMILAR_CAR,
  INFOCAR_ANALITICS_OPEN_CHAT,
  INFOCAR_CLOSE,
  INFOCAR_CREDIT_GENERATED_LINK,
  INFOCAR_LOAD_INFO,
  INFOCAR_OPEN_AD,
  INFOCAR_OPEN_FROM_DEEPLINK,
  INFOCAR_OPEN_SAFE_DEAL,
  INFOCAR_REPORT_OPEN,
  INFOCAR_SHARE_BTN,
} from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;
const { group, screen } = laterCode(() => import("./code"), { isNext: true });

const options = () => ({
  ...light,
  navigationBar: { backgroundColor: Theme.getColors().BACKGROUND_BOTTOM_BAR },
  bottomTabs: { visible: false },
});

/** There is one card at a time; `modification` tells it the way it was opened. */
const openCard =
  <P>(modification?: (payload: P) => Given<"infocar">["modification"]) =>
  (payload: P): void => {
    const open = push("infocar", { options, properties: () => ({ modification: modification?.(payload) }) });
    if (!isShown("infocar")) open(undefined, undefined);
  };

/** A car's card: the user's own one, too. */
export const infocar = {
  actions: { infocar: group("infocarActions", { onInitDeeplink }) },
  screens: { infocar: screen("InfocarScreen", { ToCome: DummyScreen }) },
  busy: [INFOCAR_LOAD_INFO, INFO_CAR_LOAD_SIMILAR_CARS, INFOCAR_CREDIT_GENERATED_LINK],
  nav: {
    ...on([REPORT_OPEN_INFOCAR, FAVORITES_OPEN_CAR, CHAT_OPEN_INFO_CAR], openCard()),
    [LISTCAR_OPEN_CAR]: openCard(() => "first"),
    [INFOCAR_OPEN_AD]: openCard(() => "push"),
    // A card learns which ad it shows only as it opens, so that the one on screen makes room.
    [AD_LIST_OPEN_INFO_CAR]: push("infocar", {
      options,
      properties: ({ uuid, car_id }) => ({ modification: "ad", uuid, car_id }),
      before: () => {
        if (isShown("infocar")) void Navigation.pop("infocar");
      },
    }),
    [INFOCAR_OPEN_FROM_DEEPLINK]: openCard(({ typeOpen }) =>
      typeOpen === "push" || typeOpen === "simple" ? typeOpen : undefined,
    ),
    ...on([AD_LIST_CLOSE_INFO_AD, INFOCAR_CLOSE], pop("infocar")),
  },
  reports: {
    [INFO_CAR_OPEN_SIMILAR_CAR]: ({ idCar, targetCar }) =>
      reportCarView(idCar, targetCar, "from_similar", withVideo(targetCar)),
    [INFOCAR_ANALITICS_OPEN_CHAT]({ type, idCar = "" }) {
      Analytics.customEvent(EVENT.DISCUSS_BTN, { type, idCar });
      if (type === CAR_INFO_BTN_TYPE.VIN) Analytics.customEvent(EVENT.REPORT_GET_BTN, { idCar });
    },
    [INFOCAR_SHARE_BTN]: event(EVENT.SHARE_BTN, ({ is_new }) => ({ label: is_new ? "new_car" : "used_car" })),
    [INFOCAR_OPEN_SAFE_DEAL]: event(EVENT.SAFE_DEAL_VIEW, () => ({ label: "from_card" })),
    [INFOCAR_REPORT_OPEN]: event(EVENT.REPORT_GET_EXPRESS_REPORT),
  },
} satisfies Feature;
