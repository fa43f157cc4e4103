import { useStyles } from "@/library/theme";
import { View } from "../../../View";
import { dummyStyles } from "./styles";

export function DummyBanner() {
  const styles = useStyles(dummyStyles);
  return <View wave horizontal style={styles.card} />;
}
