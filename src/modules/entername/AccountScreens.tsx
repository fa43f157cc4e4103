import { useEffect } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { AnimatedBottomSheet } from "@/library/UI/AnimatedBottomSheet";
import { Text } from "@/library/UI/Text";
import { generateEmailLink } from "@/library/Utils/urls";
import { productSettings } from "@/platform/productSettings";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { enternameActions } from "./actions";
import { AccountState } from "./components/AccountState";
import { ENTERNAME_DEACTIVATE_ACCOUNT } from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;

const select = ({ user, loaded }: RootState) => ({
  greeting: user.given_name ? `Здравствуйте, ${user.given_name}` : "Здравствуйте",
  isBusy: Boolean(loaded[ENTERNAME_DEACTIVATE_ACCOUNT]),
});
const bound = bind(select, enternameActions, "entername");

type AccountProps = BoundProps<ReturnType<typeof select>, typeof enternameActions>;

const leave = (screen: string) => () => Navigation.dismissModal(screen);

function DeactivateAccount({ greeting, isBusy, deactivateAccount }: AccountProps) {
  const cancel = async () => {
    await Navigation.dismissModal("deactivateaccount");
    Navigation.showModal("entername");
  };
  return (
    <AccountState
      header="Подтверждение данных"
      picture={images.IMG_ACCOUNT_LINKED}
      title={greeting}
      text={
        "Данный Каво ID уже привязан к другой учетной записи. Если вы хотите продолжить, то необходимо деактивировать " +
        "старый аккаунт.\n\nПосле этого нельзя будет войти в старый аккаунт по этому Kavo ID"
      }
      button="Деактивировать старый аккаунт"
      isBusy={isBusy}
      onAction={() => {
        Analytics.customEvent(EVENT.DEACTIVATE_ACCOUNT);
        void deactivateAccount();
      }}
      onLeave={cancel}
    />
  );
}

function OutdatedAccount({ greeting }: AccountProps) {
  useEffect(() => Analytics.customEvent(EVENT.SIX_MONTH_ACCOUNT), []);
  const close = leave("outdatedaccount");
  return (
    <AccountState
      header="Подтверждение данных"
      picture={images.IMG_ACCOUNT_OUTDATED}
      title={greeting}
      text={
        "Вы не заходили более 6 месяцев. Мы дорожим безопасностью аккаунтов наших пользователей. Поэтому вам необходимо " +
        `написать в службу поддержки для получения доступа к своему профилю в приложении ${Platform.appName}`
      }
      button="Написать в поддержку"
      onAction={async () => {
        await Deeplink.onLinking(`mailto:${productSettings.supportEmail}`);
        await close();
      }}
      onLeave={close}
    />
  );
}

function writeMail(): string {
  const body =
    `Здравствуйте! Пытаюсь войти в свой профиль в ${Platform.appName} по номеру телефона, но приложение выдало ошибку, ` +
    "что данные не подтверждены. Что мне делать?";
  return generateEmailLink(productSettings.supportEmail, { subject: "Обращение", body });
}

function AccountNotConfirmed() {
  useEffect(() => Analytics.customEvent(EVENT.KAVO_ID_VERIFICATION_SUPPORT), []);
  return (
    <AccountState
      picture={images.IMG_ACCOUNT_NOT_CONFIRMED}
      title="Данные не подтверждены"
      text="Указанные вами данные не совпадают с данными аккаунта Каво ID. Вы можете обратиться в службу поддержки для решения проблемы"
      button="Написать в поддержку"
      onAction={() => {
        Analytics.customEvent(EVENT.KAVO_ID_VERIFICATION_SUPPORT_BUTTON);
        void Deeplink.onLinking(writeMail());
      }}
      onLeave={leave("accountnotconfirmed")}
    />
  );
}

/** Why a field of the name form is locked. */
function BlockedInputInfo({ info }: { info: string }) {
  const styles = useStyles(createStyles);
  return (
    <AnimatedBottomSheet
      renderChildren={() => <Text style={styles.info}>{info}</Text>}
      onClose={() => void Navigation.dismissOverlay("blockedinput")}
    />
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  info: {
    paddingHorizontal: indent.l,
    paddingBottom: indent.l,
    fontSize: fontSize.m,
    lineHeight: lineHeight.l,
    color: color.TEXT,
  },
})) satisfies StyleFactory;

export const DeactivateAccountScreen = bound(BindComponent(DeactivateAccount));
export const OutdatedAccountScreen = bound(BindComponent(OutdatedAccount));
export const AccountNotConfirmedScreen = BindComponent(AccountNotConfirmed);
export const BlockedInputInfoScreen = BindComponent(BlockedInputInfo);

declare module "@/feature/screens" {
  interface Screens {
    blockedinput: typeof BlockedInputInfoScreen;
  }
}
