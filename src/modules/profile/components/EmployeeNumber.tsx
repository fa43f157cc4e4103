import { useState } from "react";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { TextInput } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";

const MASK = "00000000";

/** The field in which an employee enters his number, with the button that sends it. */
export function EmployeeNumber({ onSend }: { onSend(number: string): Promise<void> }) {
  const styles = useStyles(createStyles);
  const [number, setNumber] = useState("");
  const [isSending, setSending] = useState(false);
  const isReady = number.length === MASK.length && !isSending;
  const send = async () => {
    setSending(true);
    await onSend(number);
    setSending(false);
  };
  return (
    <View style={styles.row}>
      <TextInput
        keyboardType="phone-pad"
        mask={MASK}
        maxLength={MASK.length}
        placeholder="Введите табельный номер"
        aria-label="Табельный номер"
        style={styles.field}
        onChangeText={setNumber}
      />
      <Button
        aria-label="Отправить"
        disabled={!isReady}
        style={[styles.button, !isReady && styles.dimmed]}
        onAction={send}
      >
        <Image source={images.IC_PLANE} color={styles.plane.color} style={styles.picture} />
      </Button>
    </View>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, indent, itemHeight, opacity } }) => ({
  row: { flexDirection: "row", marginBottom: indent.l },
  field: {
    flex: 1,
    minWidth: 0,
    height: itemHeight.normal,
    paddingHorizontal: indent.m,
    borderWidth: border.normal,
    borderColor: color.GRAY_BORDER,
    borderTopLeftRadius: borderRadius.normal,
    borderBottomLeftRadius: borderRadius.normal,
    fontSize: fontSize.normal,
  },
  button: {
    width: itemHeight.normal,
    height: itemHeight.normal,
    alignItems: "center",
    justifyContent: "center",
    borderTopRightRadius: borderRadius.normal,
    borderBottomRightRadius: borderRadius.normal,
    backgroundColor: color.MAIN,
  },
  dimmed: { opacity: opacity.m },
  plane: { color: color.WHITE },
  picture: { width: 24, height: 24 },
})) satisfies StyleFactory;
