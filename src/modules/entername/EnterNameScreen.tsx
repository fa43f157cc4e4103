import { useEffect, useRef } from "react";
import { Keyboard } from "react-native";
import { AccessLayer } from "@/library/AccessLayer";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { BindComponent } from "@/library/screens";
import { Toast } from "@/library/Toast";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { CustomToast, type CustomToastHandle } from "@/library/UI/CustomToast";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { functionLast } from "@/library/Utils/timing";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { type BoundProps, bind } from "@/store/bind";
import { slUserInfo } from "@/store/selectors/user";
import type { RootState } from "@/store/types";
import { enternameActions } from "./actions";
import { Consent } from "./components/Consent";
import { IdentityBlock } from "./components/IdentityBlock";
import { NameForm } from "./components/NameForm";
import { slInfoUserEntername } from "./selectors";

const CLOSE_MS = 100;

const select = (state: RootState) => ({
  isAuthKavoId: Boolean(state.user.kavo_id_hash),
  userInfo: slUserInfo(state),
  fieldUser: slInfoUserEntername(state),
});

interface EnterNameProps extends BoundProps<ReturnType<typeof select>, typeof enternameActions> {
  /** The name has been saved: who asked for it closes the screen. */
  onSuccess?(): void;
  /** The user has left without saving. */
  onClose?(): void;
  /** Right after a login, or before a payment: he may put it off. */
  isFirstShow?: boolean;
}

/** Asks the user what to call him. */
function EnterName({ isAuthKavoId, userInfo, fieldUser, isFirstShow = false, ...props }: EnterNameProps) {
  const styles = useStyles(createStyles);
  const { NOTIFY } = useThemeColors();
  const toast = useRef<CustomToastHandle>(null);
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const label = isFirstShow ? "first_show" : "other_show";
  const fail = (text: string) => toast.current?.handleOpen({ text, time: 3000, color: NOTIFY });
  const close = () => {
    Keyboard.dismiss();
    functionLast(
      "onClosrEnterName",
      () => {
        isOpen.current = false;
        void Navigation.dismissModal("entername");
        props.onClose?.();
        Analytics.customEvent(ANALYTICS_EVENT_TYPE.HELLO_PAGE_SKIP, { label });
      },
      CLOSE_MS,
    );
  };
  useBackKey(() => {
    close();
    return true;
  });
  const askToDelete = () =>
    Toast.alert({
      title: I.text("Вы точно хотите удалить профиль?"),
      buttons: [
        { text: I.text("Удалить"), style: "destructive", onPress: () => void props.onDeleteProfile() },
        { text: I.text("Отмена"), style: "cancel" },
      ],
    });
  return (
    <>
      <Screen header={{ noBorder: true, rightItem: { icon: images.IC_CLOSE_SCREEN, onAction: close } }}>
        <View style={styles.texts}>
          <Text i18n heading={1} style={styles.title}>
            Давайте познакомимся!
          </Text>
          <Text i18n style={styles.description}>
            Дополните информацию о себе, чтобы мы знали, как к Вам можно обращаться 😉
          </Text>
        </View>
        <NameForm
          fields={fieldUser}
          userInfo={userInfo}
          onClose={isFirstShow ? close : undefined}
          onSave={({ firstName, lastName, middleName }) => {
            Analytics.customEvent(ANALYTICS_EVENT_TYPE.HELLO_PAGE_SAVE, {
              name: Boolean(firstName),
              surname: Boolean(lastName),
              middle_name: Boolean(middleName),
              label,
            });
            return props.sendUserData({
              firstName,
              lastName,
              middleName,
              // What he was about to do is over when he has left meanwhile.
              onSuccess: () => isOpen.current && props.onSuccess?.(),
              onRefused: () => fail("Что-то пошло не так!"),
            });
          }}
        />
        <AccessLayer>
          <Consent
            onLoad={props.loadUserSettings}
            onChange={(isMarketingActivityAllowed) =>
              props.updateUserSettings({
                isMarketingActivityAllowed,
                onError: () => fail("Не удалось обновить настройки рассылок"),
              })
            }
          />
        </AccessLayer>
        {isAuthKavoId || isFirstShow ? null : <IdentityBlock onConnect={props.connectKavoId} />}
        {Platform.PlatformType.isIos ? (
          <Button
            around
            color={NOTIFY}
            text="Удалить профиль"
            accessibilityLabel="btn_entername_delete_user"
            onAction={askToDelete}
          />
        ) : null}
      </Screen>
      <CustomToast ref={toast} />
    </>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  texts: { gap: indent.s },
  title: { fontSize: fontSize.xl, lineHeight: lineHeight.xl, fontWeight: fontWeight.semibold, color: color.TEXT },
  description: { fontSize: fontSize.m, lineHeight: lineHeight.l, color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;

export const EnterNameScreen = bind(select, enternameActions, "entername")(BindComponent(EnterName, { isBack: false }));

declare module "@/feature/screens" {
  interface Screens {
    entername: typeof EnterNameScreen;
  }
}
