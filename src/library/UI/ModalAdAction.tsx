import { type Ref, useImperativeHandle, useState } from "react";
import { LayoutAnimation } from "react-native";
import { AD_STATUS_TYPE } from "@/library/constants";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { useBurstGuard } from "@/platform/BurstGuard";
import { MotionView } from "@/platform/MotionView";
import { forDensity } from "@/platform/pictures";
import { Platform } from "@/services/Platform";
import { Button } from "./Button";
import { Header } from "./Header";
import { Image, type ImageSource } from "./Image";
import { ScrollView } from "./ScrollView";
import { SimpleModal } from "./SimpleModal";
import { Text } from "./Text";
import { View } from "./View";

export type AdStatus = (typeof AD_STATUS_TYPE)[keyof typeof AD_STATUS_TYPE];

interface UnpublishReason {
  id: string | number;
  /** The server's code for it. */
  type: string;
  title: string;
}

/** Lets the sheet close before the form slides in. */
const EDIT_MS = 400;

type Id = string | number;

interface ModalAdActionProps {
  ref?: Ref<AdActionHandle>;
  /** Without reasons the ad can't be unpublished. */
  unpublishReasons?: readonly UnpublishReason[] | null;
  onOpenEditForm(ad: { id: Id }): void;
  onDeleteAd(ad: { id: Id }): void;
  onSendModeration(ad: { id: Id }): void;
  onUnpublishAd(ad: { type: string; id: Id }): void;
  /** The sheet was dismissed without a choice. */
  onRequestClose?(): void;
}

export interface AdActionHandle {
  handleOpen(idCar: Id, adStatus: AdStatus): void;
  handleClose(callback?: () => void): void;
  onRequestClose(): void;
}

/** The action sheet of one of the user's own ads. */
export function ModalAdAction(props: ModalAdActionProps) {
  const { ref, unpublishReasons, onOpenEditForm, onDeleteAd, onSendModeration, onUnpublishAd } = props;
  const styles = useStyles(createStyles);
  const [isVisible, setVisible] = useState(false);
  const [ad, setAd] = useState<{ id: Id; status: AdStatus }>();
  const [isFirstScreen, setFirstScreen] = useState(true);

  const onRequestClose = () => {
    props.onRequestClose?.();
    setVisible(false);
  };
  useImperativeHandle(ref, () => ({
    handleOpen(idCar, adStatus) {
      setAd({ id: idCar, status: adStatus });
      setFirstScreen(true);
      setVisible(true);
    },
    handleClose(callback) {
      setVisible(false);
      callback?.();
    },
    onRequestClose,
  }));
  if (!ad) return null;

  const { id, status } = ad;
  const choose = (run: () => void) => {
    // The sheet can still be pressed while it closes.
    if (!isVisible) return;
    setVisible(false);
    run();
  };
  return (
    <SimpleModal
      aria-label="Действия с объявлением"
      isShow={isVisible}
      handleCloseModal={onRequestClose}
      disableScroll
      // Swiping over the reasons scrolls them.
      propagateSwipe={!isFirstScreen}
      style={styles.sheet}
    >
      <MainNav
        adStatus={status}
        isFirstScreen={isFirstScreen}
        onNext={() => setFirstScreen(false)}
        onBack={() => setFirstScreen(true)}
        unpublishReasons={unpublishReasons ?? []}
        onOpenEditForm={() => choose(() => void setTimeout(() => onOpenEditForm({ id }), EDIT_MS))}
        onPublishAd={() => choose(() => onSendModeration({ id }))}
        onDeleteAd={() =>
          choose(() => {
            LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
            onDeleteAd({ id });
          })
        }
        onUnpublishAd={(type) => choose(() => onUnpublishAd({ type, id }))}
      />
    </SimpleModal>
  );
}

const ACTIONS: Record<AdStatus, readonly AdAction[]> = {
  [AD_STATUS_TYPE.PUBLISHED]: ["edit", "unpublish"],
  [AD_STATUS_TYPE.UNPUBLISHED]: ["edit", "publish", "delete"],
  [AD_STATUS_TYPE.INPROGRESS]: ["edit", "delete"],
  [AD_STATUS_TYPE.REJECTED]: ["edit", "delete"],
  [AD_STATUS_TYPE.DRAFT]: ["edit", "delete"],
  [AD_STATUS_TYPE.BLOCKED]: ["delete"],
};

interface MainNavProps {
  adStatus: AdStatus;
  unpublishReasons: readonly UnpublishReason[];
  isFirstScreen: boolean;
  onNext(): void;
  onBack(): void;
  onOpenEditForm(): void;
  onPublishAd(): void;
  onDeleteAd(): void;
  onUnpublishAd(type: string): void;
}

/** Leads from the list of actions to the reasons for unpublishing and back. */
function MainNav(props: MainNavProps) {
  const { adStatus, unpublishReasons, isFirstScreen, onBack, onUnpublishAd, ...actions } = props;
  const styles = useStyles(createStyles);
  const rows = ACTIONS[adStatus];
  useBurstGuard(isFirstScreen ? "actions" : "reasons");
  const height = rows.length * ROW_ROOM + ROOM_BELOW() + (isFirstScreen ? 0 : REASONS_HEIGHT);
  return (
    <View safeArea style={styles.safe}>
      <MotionView style={[styles.nav, { height }]} transition={{ of: ["height"], duration: 300 }}>
        {isFirstScreen ? (
          <AdActionsScreen
            rows={rows.filter((row) => row !== "unpublish" || unpublishReasons.length > 0)}
            {...actions}
          />
        ) : (
          <UnpublishReasonsScreen unpublishReasons={unpublishReasons} onBack={onBack} onUnpublishAd={onUnpublishAd} />
        )}
      </MotionView>
    </View>
  );
}

type AdAction = "edit" | "publish" | "unpublish" | "delete";

const icons = forDensity({
  edit: require("@/assets/source/adAction/ic_edit.png"),
  publish: require("@/assets/source/adAction/ic_publish.png"),
  unpublish: require("@/assets/source/adAction/ic_unpublish.png"),
  delete: require("@/assets/source/adAction/ic_delete.png"),
});

const TITLES: Record<AdAction, string> = {
  edit: "Редактировать",
  publish: "Опубликовать",
  unpublish: "Снять с публикации",
  delete: "Удалить",
};

interface AdActionsScreenProps {
  rows: readonly AdAction[];
  onOpenEditForm(): void;
  onPublishAd(): void;
  onDeleteAd(): void;
  onNext(): void;
}

function AdActionsScreen({ rows, onOpenEditForm, onPublishAd, onDeleteAd, onNext }: AdActionsScreenProps) {
  const actions = { edit: onOpenEditForm, publish: onPublishAd, unpublish: onNext, delete: onDeleteAd };
  return (
    <View late isShow>
      {rows.map((row) => (
        <Item key={row} title={I.text(TITLES[row])} icon={icons[row]} onAction={actions[row]} />
      ))}
    </View>
  );
}

interface UnpublishReasonsScreenProps {
  unpublishReasons: readonly UnpublishReason[];
  onBack(): void;
  onUnpublishAd(type: string): void;
}

function UnpublishReasonsScreen({ unpublishReasons, onBack, onUnpublishAd }: UnpublishReasonsScreenProps) {
  const styles = useStyles(createStyles);
  return (
    <View late isShow style={styles.reasons}>
      <Header
        statusBar={false}
        leftItem={{ icon: images.IC_ARROW_LEFT, onAction: onBack }}
        centerItem={{ text: "Укажите причину" }}
      />
      <ScrollView style={styles.list}>
        {unpublishReasons.map(({ id, type, title }) => (
          <Item key={id} title={title} onAction={() => onUnpublishAd(type)} />
        ))}
      </ScrollView>
    </View>
  );
}

interface ItemProps {
  title: string;
  icon?: ImageSource;
  onAction(): void;
}

function Item({ title, icon, onAction }: ItemProps) {
  const styles = useStyles(createStyles);
  return (
    <Button style={styles.item} onAction={onAction}>
      {icon ? <Image source={icon} resizeMode="contain" style={styles.icon} /> : null}
      <Text style={styles.title}>{title}</Text>
    </Button>
  );
}

/** Height reserved for each action, a little more than its row needs. */
const ROW_ROOM = 50;
/** On iOS the safe area comes on top of this. */
const ROOM_BELOW = () => (Platform.PlatformType.isAndroid ? 42 : 8);
/** How much the sheet grows for the reasons. */
const REASONS_HEIGHT = 150;

const createStyles = (({ color, simple: { indent, lineHeight } }) => ({
  sheet: { paddingBottom: 0, minHeight: 0 },
  safe: { flexShrink: 1 },
  nav: { flexShrink: 1, overflow: "hidden" },
  reasons: { flex: 1 },
  list: { flex: 1 },
  item: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    marginHorizontal: indent.l,
    paddingVertical: indent.s,
  },
  icon: { width: 20, height: 20, marginRight: indent.s },
  title: { flex: 1, fontSize: 17, lineHeight: lineHeight.l, color: color.TEXT },
})) satisfies StyleFactory;
