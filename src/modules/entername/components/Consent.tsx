import { useEffect, useEffectEvent } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { SwitchOption } from "@/library/UI/SwitchOption";
import { functionLast } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import type { RootState } from "@/store/types";
import { slConsentLabel, slUserMarketingSettings, slVisibleSettings } from "../selectors";
import { ENTERNAME_LOAD_USER_SETTINGS } from "../types";

const CHANGE_MS = 200;

interface ConsentProps {
  onLoad(): unknown;
  onChange(isMarketingActivityAllowed: boolean): unknown;
}

/** Whether the user wants to get the product's mailings. */
export function Consent({ onLoad, onChange }: ConsentProps) {
  const { MAIN } = useThemeColors();
  const settings = useSelector(slUserMarketingSettings);
  const isLoading = useSelector(({ loaded }: RootState) => Boolean(loaded[ENTERNAME_LOAD_USER_SETTINGS]));
  const label = useSelector(slConsentLabel);
  const visible = useSelector(slVisibleSettings);
  const isMissing = !settings && Object.values(visible).includes(true);
  const load = useEffectEvent(onLoad);
  useEffect(() => {
    if (isMissing) load();
  }, [isMissing]);

  if (!settings) return isLoading ? <ActivityIndicator size="large" color={MAIN} /> : null;
  if (!visible.isMarketingActivityAllowed) return null;
  return (
    <SwitchOption
      text={label}
      value={settings.isMarketingActivityAllowed}
      onValueChange={(isOn) => {
        Analytics.customEvent(ANALYTICS_EVENT_TYPE.CLICK_IS_MARKETING_ACTIVITY_ALLOWED, { type: isOn ? "on" : "off" });
        functionLast("onUpdateUserSettings", () => onChange(isOn), CHANGE_MS);
      }}
    />
  );
}
