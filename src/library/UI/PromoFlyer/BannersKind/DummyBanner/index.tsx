import { useKitStyles } from "../../../useKitStyles";
import { View } from "../../../View";
import { dummyStyles } from "./styles";

export function DummyBanner() {
  const styles = useKitStyles(dummyStyles);
  return <View wave horizontal style={styles.card} />;
}
