import type { ReactNode } from "react";
import { View } from "react-native";
import { useSelector } from "react-redux";
import { I } from "@/library/I";
import { Theme } from "@/library/theme";
import { Platform } from "@/services/Platform";
import type { RootState } from "@/store/types";
import { bottomPanelHeight } from "../ContactButtons";
import { BasicBottomSheet, STRIP_HEIGHT } from "./BasicBottomSheet";
import { PriceDetails } from "./PriceDetails";

const slInset = ({ app }: RootState) => app.safeArea.height;

/** The bottom panel of a car whose price has a breakdown, which is drawn up from below. */
export function FooterWithPriceDetails({ children }: { children: ReactNode }) {
  const inset = useSelector(slInset);
  const { l } = Theme.theme.simple.indent;
  const room = inset + (Platform.PlatformType.isAndroid ? l : 0);
  const collapsedHeight = STRIP_HEIGHT + l + bottomPanelHeight + room;
  return (
    <>
      <View style={{ height: collapsedHeight }} />
      <BasicBottomSheet aria-label={I.text("Возможные скидки")} collapsedHeight={collapsedHeight} top={children}>
        <PriceDetails />
        <View style={{ height: l + inset }} />
      </BasicBottomSheet>
    </>
  );
}
