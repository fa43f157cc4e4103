import { useState } from "react";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { TextInput } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { Deeplink } from "@/services/Deeplink";
import type { InfoProps } from "../InfoScreen";
import { type RefusedRequest, supportMail } from "../supportMail";
import { NoticeSheet } from "./NoticeSheet";

type BlockSecurityProps = RefusedRequest & Pick<InfoProps, "onCloseBlockSecurity">;

/** The security service refuses this device: support can lift the block, and gets a prepared mail. */
export function BlockSecurity({ requestId, clientIp, onCloseBlockSecurity }: BlockSecurityProps) {
  const styles = useStyles(createStyles);
  const [message, setMessage] = useState("Техническе параметры:Ид");
  const send = () => void Deeplink.onLinking(supportMail(message, { requestId, clientIp }));
  return (
    <NoticeSheet onClose={() => void onCloseBlockSecurity()}>
      <Image source={images.IMG_BLOCK_SECURITY} style={styles.picture} />
      <View>
        <Text i18n heading={1} style={styles.title}>
          Вы заблокированы нашей службой кибербезопасности
        </Text>
        <Text i18n style={styles.text}>
          Возможно, это произошло из-за аномальных сетевых активностей и запросов с вашего устройства. Пожалуйста,
          свяжитесь с поддержкой
        </Text>
      </View>
      <View style={styles.frame}>
        <TextInput
          multiline
          scrollEnabled
          autoFocus
          keyboardManager
          autoComplete="off"
          autoCorrect={false}
          aria-label={I.text("Опишите вашу проблему")}
          placeholder={I.text("Опишите вашу проблему")}
          initValue={message}
          style={styles.field}
          onChangeText={setMessage}
        />
      </View>
      <Button main text="Отправить" onAction={send} />
    </NoticeSheet>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  picture: { width: 100, height: 108, alignSelf: "center" },
  title: {
    marginBottom: indent.s,
    textAlign: "center",
    fontSize: fontSize.l,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  text: { textAlign: "center", lineHeight: lineHeight.m, fontSize: fontSize.s, color: color.SECONDARY_TEXT },
  frame: {
    minHeight: 120,
    maxHeight: 220,
    padding: indent.m,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderRadius: borderRadius.s,
  },
  field: { flex: 1, padding: 0, fontSize: fontSize.normal },
})) satisfies StyleFactory;
