import { type ReactNode, use } from "react";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { BottomToolPanel } from "./BottomToolPanel";
import { ButtonsFrame } from "./ButtonsFrame";
import { Header, type HeaderProps } from "./Header";
import { type KitScrollViewProps, ScrollView } from "./ScrollView";
import { useBottomInset } from "./useBottomInset";
import { View } from "./View";

export interface ScreenProps {
  /** In Russian; translated on render. */
  title?: string;
  /** Shows an arrow at the left of the title, or a cross. */
  onBack?(): void;
  onClose?(): void;
  /** What else the bar at the top shows; null where another one stands there already. */
  header?: HeaderProps | null;
  /** The main buttons, in a panel that stays below the content. */
  bottom?: ReactNode;
  /** The content scrolls on its own, as long lists do: it gets the whole space, up to the edges. */
  isList?: boolean;
  /** For the view that scrolls the content. */
  scroll?: KitScrollViewProps;
  children?: ReactNode;
}

/** The frame of a screen: a bar with the title, content that scrolls between the usual margins, and main buttons. */
export function Screen({ title, onBack, onClose, header, bottom, isList, scroll, children }: ScreenProps) {
  const styles = useStyles(createStyles);
  const inset = useBottomInset();
  const insets = use(SafeAreaInsetsContext);
  const leave = onBack ?? onClose;
  return (
    <ButtonsFrame isOn={Boolean(bottom)} style={styles.screen}>
      {header === null ? null : (
        <Header
          leftItem={leave && { icon: onBack ? images.IC_ARROW_LEFT : images.IC_CLOSE, onAction: leave }}
          centerItem={title ? { text: title } : undefined}
          {...header}
        />
      )}
      {isList ? (
        <SafeAreaInsetsContext value={bottom && insets ? { ...insets, bottom: 0 } : insets}>
          <View style={styles.list}>{children}</View>
        </SafeAreaInsetsContext>
      ) : (
        <ScrollView keyboardScrolling {...scroll} style={[styles.list, scroll?.style]}>
          <Padded>{children}</Padded>
          {bottom ? null : <View style={{ height: inset }} />}
        </ScrollView>
      )}
      {bottom ? <BottomToolPanel positionAbsolute={false}>{bottom}</BottomToolPanel> : null}
    </ButtonsFrame>
  );
}

/** The usual margins around a part of a screen, and between what stands in it: for the header or footer of a list. */
export const Padded = ({ children }: { children?: ReactNode }) => (
  <View style={useStyles(createStyles).padded}>{children}</View>
);

const createStyles = (({ color, simple: { indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  list: { flex: 1 },
  padded: { padding: indent.l, gap: indent.l },
})) satisfies StyleFactory;
