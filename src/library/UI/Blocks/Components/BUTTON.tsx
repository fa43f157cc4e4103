import { useState } from "react";
import { connections } from "@/library/connections";
import { colors, useStyles } from "@/library/theme";
import { Platform } from "@/services/Platform";
import { Button } from "../../Button";
import { useTimer } from "../../useTimer";
import { blockStyles } from "../styles";
import type { BlockButton, BlockInfo } from "../types";

/** What a press leads to takes a moment to come. */
const BUSY_MS = 2000;

interface Props extends BlockInfo {
  onAction?(button: BlockButton): void;
  enabled?: boolean;
}

export function BUTTON(props: Props) {
  const { title, onAction, link, isClosed, event, btnStyle, isLoadBar, onboardingId, enabled = true } = props;
  const styles = useStyles(blockStyles);
  const [isBusy, setBusy] = useState(false);
  const rest = useTimer();

  const press = () => {
    setBusy(true);
    rest.start(() => setBusy(false), BUSY_MS);
    if (onAction) onAction({ link, event, onboardingId, isClosed });
    else if (link) connections.onLinking?.(link);
  };
  return (
    <Button
      full={Platform.PlatformType.isIos}
      fullAndroid={Platform.PlatformType.isAndroid}
      text={title ?? ""}
      color={colors.CAR_INFO_BTN_REQUEST}
      textStyle={styles.buttonText}
      style={[styles.button, btnStyle]}
      enable={enabled}
      isLoadBar={isLoadBar || isBusy}
      accessibilityLabel={props.accessibilityLabel}
      onAction={press}
    />
  );
}
