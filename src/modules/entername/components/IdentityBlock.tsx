import { useSelector } from "react-redux";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { slConfig } from "@/store/selectors/config";
import { slIsSigningIn } from "@/store/selectors/user";

/** Offers a user who signed in by phone to link his account to the identity service. */
export function IdentityBlock({ onConnect }: { onConnect(): unknown }) {
  const styles = useStyles(createStyles);
  const { KAVO } = useThemeColors();
  const isBusy = useSelector(slIsSigningIn);
  const { isEnableAccountsMerging, isFakeKavoId } = useSelector(slConfig).boolean;
  if (!isEnableAccountsMerging || isFakeKavoId) return null;
  return (
    <View style={styles.block}>
      <Text i18n style={styles.text}>
        Подтвердите свои данные со Каво ID. Это позволит оформить кредит без визита в банк, а также совершать другие
        операции
      </Text>
      <Button
        main
        color={KAVO}
        icon={images.IC_LOGO_KAVO}
        iconStyle={styles.logo}
        text="Войти по Каво ID"
        accessibilityLabel="btn_entername_kavo_id"
        disabled={isBusy}
        isLoadBar={isBusy}
        onAction={() => onConnect()}
      />
      <View style={styles.safety}>
        <Image source={images.IC_LOCK} style={styles.lock} />
        <Text i18n style={styles.small}>
          {"Это безопасно и удобно. Ваши данные\nзащищены шифрованием"}
        </Text>
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent, lineHeight } }) => ({
  block: { gap: indent.m, padding: indent.l, borderRadius: borderRadius.m, backgroundColor: color.GRAY_LIGHT },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.m, color: color.TEXT },
  logo: { width: 26, height: 26 },
  safety: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: indent.s },
  lock: { width: 24, height: 24 },
  small: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;
