import { type StyleFactory, useStyles } from "@/library/theme";
import { View } from "@/library/UI/View";
import { CompilationHeader } from "@/smartComponents/Banners";
import { CardAuto } from "./CardAuto";

/** A row of cars that are still to come. */
export function DummyCompilation() {
  const styles = useStyles(createStyles);
  return (
    <View wave horizontal aria-hidden style={styles.section}>
      <CompilationHeader isDummy />
      <View style={styles.row}>
        <CardAuto isDummy />
        <CardAuto isDummy />
      </View>
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  section: { marginBottom: indent.xl },
  row: { flexDirection: "row", gap: indent.s, paddingHorizontal: indent.l },
})) satisfies StyleFactory;
