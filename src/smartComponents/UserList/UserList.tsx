import { type ReactElement, useState } from "react";
import { useSelector } from "react-redux";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { FlatList, type KitFlatListProps } from "@/library/UI/FlatList";
import { Notice } from "@/library/UI/Notice";
import { View } from "@/library/UI/View";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";
import { passedActions } from "@/store/actions";
import { slIsAuth } from "@/store/selectors/user";
import { useActions } from "@/store/useActions";
import { useAppStore } from "@/store/useAppStore";
import { RowsToCome } from "./RowsToCome";
import { type UserListSource, useUserList } from "./useUserList";

interface UserListProps<T> extends Omit<KitFlatListProps<T>, "refreshing" | "onRefresh">, UserListSource {
  data: readonly T[];
  /** The user has pulled the list; by default the same as `onLoad`. */
  onRefresh?(): Promise<unknown>;
  /** What stands there until it is known what the user has; by default rows with a picture. */
  toCome?: ReactElement;
  /** What the user can do first, when he has nothing here: a `Notice`. */
  empty: ReactElement;
  /** Only who is signed in can have it: when the server ends his login meanwhile, he is asked to sign in again. */
  needsLogin?: boolean;
}

/**
 * A list that belongs to the user. It says that there is nothing only when it knows that, and "Повторить" when it could
 * not be loaded. It can be pulled in each state, and what stands there stays while it loads anew.
 */
export function UserList<T>({
  requests,
  onLoad,
  loads,
  onRefresh = onLoad,
  toCome = <RowsToCome />,
  empty,
  needsLogin = false,
  contentContainerStyle,
  ...list
}: UserListProps<T>) {
  const styles = useStyles(createStyles);
  const { state, isBusy, retry } = useUserList({ requests, onLoad, loads });
  const [isPulled, setPulled] = useState(false);
  const store = useAppStore();
  const isAuth = useSelector(slIsAuth);
  const [wasAuth, setWasAuth] = useState(isAuth);
  if (isAuth && !wasAuth) setWasAuth(true);
  const hasRows = list.data.length > 0;
  const pull = async () => {
    const from = Navigation.getTargetScreen();
    let hasFailed = false;
    const note = (type: string) => {
      if (requests.some((request) => type.startsWith(`${request}_FAIL`))) hasFailed = true;
    };
    setPulled(true);
    passedActions(store).add(note);
    try {
      await onRefresh();
    } catch (error) {
      hasFailed = true;
      log.warn("@ui", "a list can't be loaded", error);
    }
    passedActions(store).delete(note);
    setPulled(false);
    // Without rows the list itself says so; some features open a page that does.
    if (hasFailed && hasRows && Navigation.getTargetScreen() === from) Toast.short(I.text("Не удалось обновить"));
  };
  return (
    <FlatList
      {...list}
      // To show that it loads iOS moves the list down, wherever it is scrolled to.
      refreshing={isPulled || (isBusy && hasRows && !Platform.PlatformType.isIos)}
      onRefresh={() => void pull()}
      contentContainerStyle={hasRows ? contentContainerStyle : styles.content}
      ListEmptyComponent={
        needsLogin && wasAuth && !isAuth ? (
          <View style={styles.notice}>
            <SignInNotice />
          </View>
        ) : state === "loading" ? (
          toCome
        ) : (
          <View late isShow style={styles.notice}>
            {state === "known" ? empty : <Notice title="Не удалось загрузить" onRetry={retry} />}
          </View>
        )
      }
    />
  );
}

function SignInNotice() {
  const { profile } = useActions();
  return (
    <Notice
      title="Нужно войти ещё раз"
      text="Ваш вход в профиль завершён. Войдите, и всё, что у вас здесь есть, появится снова"
    >
      <Button main text="Войти" onAction={() => void profile.onOpenKavoId()} />
    </Notice>
  );
}

const createStyles = (() => ({
  content: { flexGrow: 1 },
  notice: { flexGrow: 1, justifyContent: "center" },
})) satisfies StyleFactory;
