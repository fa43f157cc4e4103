import { lazy, Suspense, useState } from "react";
import { useAccess } from "@/library/AccessLayer";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ErrorBubble } from "@/library/UI/ErrorBubble";
import { Screen } from "@/library/UI/Screen";
import { ScrollView } from "@/library/UI/ScrollView";
import { UserCard } from "@/library/UI/UserCard";
import { View } from "@/library/UI/View";
import { untilLoaded } from "@/library/Utils/timing";
import { KAVOID_STEP_TWO } from "@/modules/kavoid/types";
import { Platform } from "@/services/Platform";
import { type BoundProps, bind } from "@/store/bind";
import { slConfig } from "@/store/selectors/config";
import { slHasUnreadNews } from "@/store/selectors/news";
import { slIsAuth, slUserInfo, slWalletOption } from "@/store/selectors/user";
import type { RootState } from "@/store/types";
import { profileActions } from "./actions";
import { Footer } from "./components/Footer";
import { MenuItem, type MenuItemProps } from "./components/MenuItem";
import { PROFILE_LOGOUT_LOADING } from "./types";

const Snow = lazy(() => untilLoaded(() => import("@/library/UI/Snow")));

const select = (state: RootState) => ({
  isAuth: slIsAuth(state),
  isBusy: Boolean(state.loaded[PROFILE_LOGOUT_LOADING] || state.loaded[KAVOID_STEP_TWO]),
  userInfo: slUserInfo(state),
  config: slConfig(state),
  hasUnreadNews: slHasUnreadNews(state),
  walletOption: slWalletOption(state),
});

type ProfileProps = BoundProps<ReturnType<typeof select>, typeof profileActions>;

/** The menu without what this user can't open. */
function useMenu(props: ProfileProps, isForDevelopers: boolean): MenuItemProps[] {
  const hasAccess = useAccess();
  const { isAuth, hasUnreadNews, walletOption } = props;
  const { isAutocode, isAd } = props.config.boolean;
  const rows: (MenuItemProps | false)[] = [
    isAuth &&
      isAutocode && { name: "records", title: "Мои отчеты", icon: images.IC_RECORD, onAction: props.onOpenRecord },
    isAuth && isAd && { name: "ads", title: "Мои объявления", icon: images.IC_AD_CAR, onAction: props.onOpenAd },
    hasAccess && {
      name: "news",
      title: "Новости и предложения",
      icon: images.IC_RING,
      hasIndicator: hasUnreadNews,
      onAction: props.onOpenNews,
    },
    hasAccess &&
      walletOption.isShow && {
        name: "wallet",
        title: "Мой счет",
        icon: images.IC_WALLET,
        hasIndicator: walletOption.hasUnreadWallet,
        onAction: props.onOpenWallet,
      },
    hasAccess && {
      name: "agreement",
      title: "Соглашения",
      icon: images.IC_AGREEMENTS,
      onAction: props.onOpenAgreement,
    },
    { name: "support", title: "Написать в поддержку", icon: images.IC_INFO, onAction: props.onOpenSupport },
    { name: "rating", title: "Оценить приложение", icon: images.IC_RATING, onAction: props.onOpenRating },
    isForDevelopers && { name: "tools", title: "Разработчикам", icon: images.IC_USER, onAction: props.onOpenTools },
  ];
  return rows.filter((row) => row !== false);
}

/** Who the user is, and everything that is his. */
function Profile(props: ProfileProps) {
  const { isAuth, isBusy, userInfo, config } = props;
  const styles = useStyles(createStyles);
  const { BuildType, PlatformType } = Platform;
  // Testers of the staging build see the app as its users do, until they ask for more.
  const [hasTools, setHasTools] = useState(PlatformType.isAndroid || !BuildType.isStage);
  const [error, setError] = useState("");
  const menu = useMenu(props, hasTools && !BuildType.isProd);

  const exit = {
    icon: images.IC_EXIT,
    iconStyle: styles.exit,
    "aria-label": "Выйти из профиля",
    onAction: props.onLogoutBtn,
  };
  return (
    <Screen isList title="Мой профиль" header={{ rightItem: isBusy ? { loading: true } : isAuth ? exit : undefined }}>
      {config.easter.isWinter ? (
        <Suspense fallback={null}>
          <Snow />
        </Suspense>
      ) : null}
      <ScrollView keyboardScrolling style={styles.list}>
        <UserCard
          isAuth={isAuth}
          userInfo={userInfo}
          onOpenKavoId={props.onOpenKavoId}
          onChangeInfoPress={props.onOpenEnterName}
        />
        {menu.map((row) => (
          <MenuItem key={row.name} {...row} />
        ))}
        <Footer
          isAd={config.boolean.isAd}
          hasNumberField={config.boolean.isEmployeeNumberInput}
          onSell={props.onPressBtnAdSubmission}
          onError={setError}
          onShowTools={() => setHasTools(true)}
        />
      </ScrollView>
      {error ? (
        <View style={styles.error}>
          <ErrorBubble text={error} />
        </View>
      ) : null}
    </Screen>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  list: { flex: 1 },
  exit: { width: 24, height: 22 },
  error: { position: "absolute", left: 0, right: 0, bottom: indent.s, pointerEvents: "none" },
})) satisfies StyleFactory;

export const ProfileScreen = bind(select, profileActions, "profile")(BindComponent(Profile));
