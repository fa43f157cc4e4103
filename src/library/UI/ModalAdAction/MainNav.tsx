import { AD_STATUS_TYPE } from "@/library/constants";
import { useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { View } from "../View";
import { type AdAction, AdActionsScreen } from "./AdActionsScreen";
import { adActionStyles, REASONS_HEIGHT, ROOM_BELOW, ROW_ROOM } from "./styles";
import type { AdStatus, UnpublishReason } from "./types";
import { UnpublishReasonsScreen } from "./UnpublishReasonsScreen";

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
export function MainNav(props: MainNavProps) {
  const { adStatus, unpublishReasons, isFirstScreen, onBack, onUnpublishAd, ...actions } = props;
  const styles = useStyles(adActionStyles);
  const rows = ACTIONS[adStatus];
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
