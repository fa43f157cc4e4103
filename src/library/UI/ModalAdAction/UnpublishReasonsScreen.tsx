import { images, useStyles } from "@/library/theme";
import { Header } from "../Header";
import { ScrollView } from "../ScrollView";
import { View } from "../View";
import { Item } from "./Item";
import { adActionStyles } from "./styles";
import type { UnpublishReason } from "./types";

interface UnpublishReasonsScreenProps {
  unpublishReasons: readonly UnpublishReason[];
  onBack(): void;
  onUnpublishAd(type: string): void;
}

export function UnpublishReasonsScreen({ unpublishReasons, onBack, onUnpublishAd }: UnpublishReasonsScreenProps) {
  const styles = useStyles(adActionStyles);
  return (
    <View late isShow style={styles.reasons}>
      <Header
        statusBar={false}
        leftItem={{ icon: images.IC_ARROW_LEFT, onAction: onBack }}
        centerItem={{ text: "Укажите причину" }}
      />
      <ScrollView style={styles.list}>
        {unpublishReasons.map(({ id, type, title }) => (
          <Item key={id} title={title} onAction={() => onUnpublishAd(type)} />
        ))}
      </ScrollView>
    </View>
  );
}
