import { useRef } from "react";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import type { ToastContent } from "@/library/UI/CustomToast";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { AutoCardBlockHeader } from "../AutoCardBlockHeader";
import { ComplaintForm, type ComplaintFormHandle } from "./ComplaintForm";

interface ComplaintWidgetProps {
  carUuid: string;
  isAuth: boolean;
  /** Asks to sign in, then calls `onSuccess`. */
  onOpenAuthModal(request: { onSuccess(): void }): unknown;
  showToast(toast: Pick<ToastContent, "text" | "color">): void;
}

/** Lets users tell that something is wrong with an ad. */
export function ComplaintWidget({ carUuid, isAuth, onOpenAuthModal, showToast }: ComplaintWidgetProps) {
  const styles = useStyles(createStyles);
  const { BUTTON_COLOR_PRIMARY, DARK, ERROR } = useThemeColors();
  const form = useRef<ComplaintFormHandle>(null);
  const open = () => form.current?.openForm();
  const press = () => {
    if (isAuth) open();
    else onOpenAuthModal({ onSuccess: open });
    Analytics.sendEvent.carCardComplaint.cardComplaintButtonPress();
  };
  return (
    <View style={styles.frame}>
      <AutoCardBlockHeader title="С объявлением что-то не так?" />
      <Text i18n style={styles.text}>
        Сообщите нам, и мы разберёмся в проблеме
      </Text>
      <Button
        around
        text="Пожаловаться на объявление"
        numberOfLines={2}
        icon={images.IC_RED_FLAG}
        iconColor={DARK}
        iconStyle={styles.icon}
        textStyle={{ color: BUTTON_COLOR_PRIMARY }}
        style={styles.button}
        onAction={press}
      />
      {isAuth ? null : (
        <Text i18n style={styles.note}>
          Только для авторизованных пользователей
        </Text>
      )}
      <ComplaintForm
        ref={form}
        carUuid={carUuid}
        isAuth={isAuth}
        onError={(text) => showToast({ text, color: ERROR })}
      />
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent, lineHeight } }) => ({
  frame: {
    gap: indent.l,
    margin: indent.l,
    paddingVertical: indent.xl,
    paddingHorizontal: indent.l,
    borderRadius: borderRadius.xl,
    backgroundColor: color.GRAY_BACKGROUND,
  },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, color: color.TEXT },
  /** The text then has one line on most phones. */
  button: { paddingHorizontal: indent.s, borderColor: color.BUTTON_COLOR_PRIMARY },
  icon: { width: 24, height: 24 },
  note: { fontSize: fontSize.s, lineHeight: lineHeight.s, textAlign: "center", color: color.GRAY_DEEP },
})) satisfies StyleFactory;
