import { type ReactNode, useState } from "react";
import { View } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Later } from "@/library/UI/Later";
import { PeekingSheet, SheetHandle } from "@/library/UI/Sheet";
import { useBarBelow, useBottomInset } from "@/library/UI/useBottomInset";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { bottomPanelHeight } from "../ContactButtons";
import { PriceDetails } from "./PriceDetails";

/** The bottom panel of a car whose price has a breakdown, which is drawn up from below. */
export function FooterWithPriceDetails({ children }: { children: ReactNode }) {
  const styles = useStyles(createStyles);
  const bar = useBarBelow();
  const [isOpen, setOpen] = useState(false);
  useBackKey(() => {
    setOpen(false);
    return true;
  }, isOpen);
  const collapsedHeight = styles.strip.height + bottomPanelHeight + styles.strip.paddingBottom + useBottomInset();
  return (
    <>
      <View style={{ height: collapsedHeight }} />
      <PeekingSheet
        isOpen={isOpen}
        peek={collapsedHeight}
        onOpen={() => setOpen(true)}
        onDismiss={() => setOpen(false)}
        style={styles.sheet}
        handle={
          <>
            <Button
              aria-label={I.text("Возможные скидки")}
              aria-expanded={isOpen}
              style={styles.strip}
              onAction={() => setOpen(!isOpen)}
            >
              <SheetHandle />
            </Button>
            {children}
          </>
        }
      >
        <Later>
          <PriceDetails />
        </Later>
        <View style={{ height: styles.strip.paddingBottom + bar }} />
      </PeekingSheet>
    </>
  );
}

const createStyles = (({ color, simple: { borderRadius, indent } }) => ({
  sheet: {
    paddingHorizontal: indent.l,
    borderTopLeftRadius: borderRadius.m,
    borderTopRightRadius: borderRadius.m,
    backgroundColor: color.BACKGROUND_CONTRAST,
    boxShadow: "0 -2px 12px rgba(0, 0, 0, 0.12)",
  },
  strip: { height: 12 + indent.l, alignItems: "center", paddingTop: 8, paddingBottom: indent.l },
})) satisfies StyleFactory;
