import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { slAdDoc } from "@/store/selectors/ad";
import { slConfigUpdate, slSafeArea } from "@/store/selectors/config";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

/** Whoever has an old version is offered the new one in place of another try. */
export const slErrorScreen = createSelector(
  [({ app }: RootState) => app.infoDevice.version ?? Platform.viewVersion, slConfigUpdate],
  (version) => {
    const { versionAppStore } = Config.config.constants;
    const isUpdate = versionAppStore !== "" && versionAppStore !== version;
    return {
      isUpdate,
      title: "Что-то пошло не так",
      info: isUpdate
        ? "Мы уже работаем над устранением проблемы. Также доступна новая версия приложения. Попробуйте обновиться"
        : "Мы уже работаем над устранением проблемы. Попробуйте еще раз",
    };
  },
);

/** Whether a seller is still to be asked what he buys next. */
export const slFinishAdQuestionnaireShow = ({ promo }: RootState) => promo.isFinishAdQuestionnaireShow;

export const slInfo = (state: RootState) => ({
  safeAreaInfo: slSafeArea(state),
  initDoc: slAdDoc(state),
  initSettingsErrorScreen: slErrorScreen(state),
  isShowQuestionnaire: slFinishAdQuestionnaireShow(state),
});
