import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { slAdDoc } from "@/store/selectors/ad";
import type { RootState } from "@/store/types";

const title = "Что-то пошло не так";
const retry = {
  isUpdate: false,
  title,
  info: "Мы уже работаем над устранением проблемы. Попробуйте еще раз",
};
const update = {
  isUpdate: true,
  title,
  info: "Мы уже работаем над устранением проблемы. Также доступна новая версия приложения. Попробуйте обновиться",
};

/** Whoever has another version than the store is offered that one in place of another try. */
export function slErrorScreen({ app }: RootState) {
  const { versionAppStore } = Config.config.constants;
  const installed = app.infoDevice.version ?? Platform.viewVersion;
  return versionAppStore === "" || versionAppStore === installed ? retry : update;
}

/** Whether a seller is still to be asked what he buys next. */
export const slFinishAdQuestionnaireShow = ({ promo }: RootState) => promo.isFinishAdQuestionnaireShow;

export const slInfo = (state: RootState) => ({
  initDoc: slAdDoc(state),
  initSettingsErrorScreen: slErrorScreen(state),
  isShowQuestionnaire: slFinishAdQuestionnaireShow(state),
});
