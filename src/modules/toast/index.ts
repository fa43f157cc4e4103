import { dismissOverlay, type Feature, laterCode, on, touchesPass, transparent } from "@/feature";
import { ADSUBMISSION_SHOW_TOAST } from "@/modules/adsubmission/types";
import { INFOCAR_SHOW_TOAST } from "@/modules/infocar/types";
import { RATING_OPEN_TOAST } from "@/modules/rating/types";
import { Navigation } from "@/services/Navigation";
import { FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST, type ToastMessage } from "@/store/app/types";
import { TOAST_CLOSE } from "./types";

const { group, screen } = laterCode(() => import("./code"));

const open = ({ text, method, time, color }: ToastMessage): void => {
  Navigation.showOverlay(
    "toast",
    { statusBar: { style: "light", drawBehind: false }, ...transparent, ...touchesPass },
    { text, method, time, color },
  );
  Navigation.mergeOptions("toast", touchesPass);
};

/** A short notice that goes by itself. */
export const toast = {
  actions: { toast: group("toastActions") },
  screens: { toast: screen("ToastScreen", { isClear: true }) },
  nav: {
    ...on(
      [INFOCAR_SHOW_TOAST, ADSUBMISSION_SHOW_TOAST, FIREBASE_MASSEGING_NOTIFICATION_OPEN_TOAST, RATING_OPEN_TOAST],
      open,
    ),
    [TOAST_CLOSE]: dismissOverlay("toast"),
  },
} satisfies Feature;
