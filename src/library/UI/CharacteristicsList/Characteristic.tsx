import { useStyles } from "@/library/theme";
import { NotifyView } from "../NotifyView";
import { Text } from "../Text";
import { View } from "../View";
import { characteristicsStyles } from "./styles";

export interface CharacteristicProps {
  title?: string | null;
  value?: string | number | null;
  label?: string | null;
  reviewMessage?: string | null;
  isDummy?: boolean;
}

export function Characteristic({ title, value, label, reviewMessage, isDummy }: CharacteristicProps) {
  const styles = useStyles(characteristicsStyles);
  return (
    <View style={styles.row}>
      <View style={styles.columns}>
        <View style={styles.left}>
          <Text isDummy={isDummy} dummyStyle={styles.titleDummy} style={styles.title}>
            {title}
          </Text>
        </View>
        <View style={styles.right}>
          <Text
            isDummy={isDummy}
            dummyStyle={styles.valueDummy}
            style={[styles.value, reviewMessage ? styles.flagged : undefined]}
          >
            {value}
            {label ? <Text style={styles.label}>{` ${label}`}</Text> : null}
          </Text>
        </View>
      </View>
      <NotifyView comment={reviewMessage} />
    </View>
  );
}
