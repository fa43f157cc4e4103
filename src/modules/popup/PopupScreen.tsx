import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { type BlockButton, Blocks } from "@/library/UI/Blocks";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { ScrollView } from "@/library/UI/ScrollView";
import { View } from "@/library/UI/View";
import type { ScreenInstance } from "@/platform/navigator/types";
import { Analytics } from "@/services/Analytics";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { popupActions } from "./actions";
import { slCurrentPopup } from "./selectors";

const select = (state: RootState) => ({ openedId: state.promo.currentPopupId, popup: slCurrentPopup(state) });

interface PopupProps extends BoundProps<ReturnType<typeof select>, typeof popupActions> {
  ref?: Ref<Partial<ScreenInstance>>;
  /** Where it was opened from. Agreed, though no event tells it yet. */
  analyticsParams?: object;
}

/** A page that explains something, mostly before the user goes on to it. */
function Popup({ ref, openedId, popup, onClose, onUnmount, onLoadPopups, onPressMainBtnV2 }: PopupProps) {
  const styles = useStyles(createStyles);
  useImperativeHandle(ref, () => ({
    componentDidAppear: () => Analytics.customEvent(ANALYTICS_EVENT_TYPE.ONBOARDING_SHOW, { type: openedId }),
  }));
  const leave = useEffectEvent(() => void onUnmount());
  useEffect(() => () => leave(), []);

  const close = () => void onClose();
  if (!popup) {
    return (
      <Screen isList onBack={close}>
        <Search key={openedId} load={onLoadPopups} />
      </Screen>
    );
  }
  const { id, serviceName, blocks } = popup;
  const press = (button: BlockButton) => void onPressMainBtnV2(button);
  const hasButtons = blocks.some(({ groupType }) => groupType === "bottom");
  return (
    <Screen isList title={serviceName} onBack={close}>
      <ScrollView style={styles.texts} contentContainerStyle={styles.end}>
        <Blocks id={id} blocks={blocks} onActionBtn={press} />
      </ScrollView>
      {hasButtons ? (
        <BottomToolPanel positionAbsolute={false} contentStyle={styles.buttons}>
          <Blocks id={id} type="bottom" blocks={blocks} onActionBtn={press} />
        </BottomToolPanel>
      ) : null}
    </Screen>
  );
}

/** The pages that the app holds may be older than the link: they are asked for anew before this one is given up. */
function Search({ load }: { load: PopupProps["onLoadPopups"] }) {
  const styles = useStyles(createStyles);
  const [result, setResult] = useState<"missing" | "failed">();
  const search = async () => {
    setResult(undefined);
    setResult((await load()) ? "missing" : "failed");
  };
  const begin = useEffectEvent(search);
  useEffect(() => void begin(), []);

  if (!result) return <ActivityIndicator size="large" style={styles.loading} />;
  return (
    <View style={styles.notice}>
      {result === "missing" ? (
        <Notice title="Страница не найдена" text="Возможно, она устарела или в ссылке ошибка" />
      ) : (
        <Notice title="Не удалось загрузить страницу" onRetry={() => void search()} />
      )}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  loading: { flex: 1 },
  notice: { flex: 1, justifyContent: "center" },
  texts: { flex: 1 },
  end: { paddingBottom: indent.xl },
  /** The blocks have their own distance to what stands above them. */
  buttons: { marginTop: 0 },
})) satisfies StyleFactory;

export const PopupScreen = bind(select, popupActions, "popup")(BindComponent(Popup));

declare module "@/feature/screens" {
  interface Screens {
    popup: typeof PopupScreen;
  }
}
