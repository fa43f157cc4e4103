/*
 * Supplies the frame that filter lists share: a header with optional back and clear actions, a
 * panel with a submit button, a page background and the event for clearing a list. The components
 * keep no state of their own and pass each press to the callback they were given.
 */
import type { ReactNode } from "react";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import type { SearchFormClearType } from "@/library/constants/filter";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { Button } from "@/library/UI/Button";
import { Header, type HeaderProps } from "@/library/UI/Header";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";

/**
 * Sends the event at once when called; type tells which list was cleared.
 */
export const createClearListAnalyticsEvent = (type: SearchFormClearType) =>
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.SEARCH_FORM_CLEAR, { type });

/**
 * The three item slots are taken out of the props because the header below fills them itself.
 */
interface FilterListHeaderProps extends Omit<HeaderProps, "leftItem" | "centerItem" | "rightItem"> {
  title: string;
  handleBack?(): void;
  onClear?(): void;
}

/**
 * A missing callback leaves its slot undefined, so a sheet can do without the back arrow by not
 * passing handleBack. The slots stand after the spread and therefore win over it.
 */
export function FilterListHeader({ title, handleBack, onClear, ...header }: FilterListHeaderProps) {
  const styles = useStyles(createStyles);
  return (
    <Header
      {...header}
      leftItem={handleBack && { icon: images.IC_ARROW_LEFT, onAction: handleBack }}
      centerItem={{ text: title }}
      rightItem={onClear && { text: "Очистить", textStyle: styles.clear, onAction: onClear }}
    />
  );
}

interface FilterBottomPanelProps {
  submitLabel: string;
  onSubmit(): void;
}

/** Hands back what was chosen. */
export function FilterBottomPanel({ submitLabel, onSubmit }: FilterBottomPanelProps) {
  const styles = useStyles(createStyles);
  // The button takes its colour as a prop and not from a style, so it is read from the theme here.
  const { MAIN } = useThemeColors();
  return (
    <BottomToolPanel positionAbsolute={false} isLinearGradient={false}>
      <Button
        full
        text={submitLabel}
        color={MAIN}
        accessibilityLabel={al("filter", "bottomPanel", "submit")}
        style={styles.submit}
        onAction={onSubmit}
      />
    </BottomToolPanel>
  );
}

/** The page of a list. */
export function ListPage({ children }: { children: ReactNode }) {
  // Takes the full height of its parent, which therefore needs a height of its own.
  const styles = useStyles(createStyles);
  return <View style={styles.page}>{children}</View>;
}

const createStyles = (({ color, simple: { fontSize, fontWeight, itemHeight } }) => ({
  page: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  clear: { fontSize: fontSize.medium, fontWeight: fontWeight.regular, color: color.TEXT_CANSEL_SUGGEST },
  submit: { height: itemHeight.m },
})) satisfies StyleFactory;
