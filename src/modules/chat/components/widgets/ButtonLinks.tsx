import { View } from "react-native";
import { CHAT_PAY_BUTTON_TYPE } from "@/library/constants/chat";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import { useSizes } from "../../constants";
import type { ButtonLinks as Links } from "../../types";
import type { WidgetOf } from "../../view";
import { Destination } from "./Destination";

/** Buttons that lead to pages: to pay, to rate, to read. */
export function ButtonLinks({ widget, isCurrentUser }: { widget: WidgetOf<"BTN_LINKS">; isCurrentUser: boolean }) {
  const styles = useStyles(createStyles);
  const { inner } = useSizes();
  const { chat } = useActions();
  const { title, buttons } = widget;
  const open = ({ analyticsEvent, uri }: Links["buttons"][number]) => {
    if (analyticsEvent) Analytics.namedEvent(analyticsEvent);
    requestAnimationFrame(() => void chat.onOpenDeepLink({ uri }));
  };
  return (
    <View style={[styles.block, { width: inner }, title ? styles.titled : undefined]}>
      {title ? (
        <View style={styles.title}>
          <Image
            source={images.IC_BILL}
            color={isCurrentUser ? styles.white.color : undefined}
            resizeMode="contain"
            style={styles.bill}
          />
          <Text style={[styles.titleText, isCurrentUser && styles.white]}>{title}</Text>
        </View>
      ) : null}
      {buttons.map((button, index) => {
        const isPay = button.type === CHAT_PAY_BUTTON_TYPE.KAVOPAY;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
          <View key={index}>
            <Button
              main
              keyDismiss
              color={isPay ? styles.pay.color : styles.link.color}
              style={[styles.button, isCurrentUser && styles.framed]}
              onAction={() => open(button)}
            >
              {/* Anybody can have written it: it isn't reported as the text of a button. */}
              <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.label, styles.white]}>
                {button.text.trim()}
              </Text>
              {isPay ? <Image source={images.LOGO_PAY_KAVO} resizeMode="contain" style={styles.logo} /> : null}
            </Button>
            <Destination uri={button.uri} isCurrentUser={isCurrentUser} />
          </View>
        );
      })}
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent, lineHeight } }) => ({
  block: { alignSelf: "center" },
  titled: { gap: indent.s },
  title: { flexDirection: "row", alignItems: "center", paddingHorizontal: indent.s, paddingTop: indent.s },
  bill: { width: 24, height: 24, marginRight: indent.s },
  titleText: { flex: 1, fontSize: fontSize.m, lineHeight: lineHeight.m },
  button: { borderRadius: borderRadius.xl },
  // The bubble has the button's colour.
  framed: { borderWidth: 1, borderColor: color.WHITE },
  label: { flexShrink: 1, fontSize: fontSize.m },
  logo: { width: 64, height: 24, marginLeft: indent.s },
  pay: { color: color.KAVO },
  link: { color: color.BLUE_BTN_SIMPLE },
  white: { color: color.WHITE },
})) satisfies StyleFactory;
