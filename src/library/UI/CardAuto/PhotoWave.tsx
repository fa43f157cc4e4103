import { useEffect, useState } from "react";
import { useStyles } from "@/library/theme";
import { Button } from "../Button";
import { View } from "../View";
import { cardAutoStyles } from "./styles";
import type { CardPress } from "./types";

const PATIENCE_MS = 3000;

/** Shows that the photo is still on its way, once that takes long. */
export function PhotoWave({ isShow, btnProps }: { isShow: boolean; btnProps: CardPress }) {
  const styles = useStyles(cardAutoStyles);
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isShow || !isLate) return null;
  return (
    <View wave horizontal style={styles.fill}>
      <Button {...btnProps} focusable={false} style={styles.fill} />
    </View>
  );
}
