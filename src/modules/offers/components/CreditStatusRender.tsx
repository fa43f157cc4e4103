import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Markdown } from "@/library/UI/Markdown";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { CreditStatusInfo } from "@/store/selectors/creditStatus";
import { TITLE } from "./title";

interface CreditStatusProps {
  statusInfo: CreditStatusInfo;
  onClose(): void;
  onAction(decision: Pick<CreditStatusInfo, "status" | "link">): void;
}

/** A bank's decision, and the way to a manager. */
export function CreditStatusRender({ statusInfo, onClose, onAction }: CreditStatusProps) {
  const styles = useStyles(createStyles);
  const { status, icon, title, text, link } = statusInfo;
  return (
    <Screen
      title={TITLE}
      scroll={{ contentContainerStyle: styles.content }}
      bottom={<Button main text="Связаться с менеджером" onAction={() => onAction({ status, link })} />}
      onBack={onClose}
    >
      <View late isShow style={styles.column}>
        {icon ? <Image isFast source={icon} resizeMode="contain" style={styles.picture} /> : null}
        <Text heading={2} style={styles.title}>
          {title}
        </Text>
        <Markdown mergeStyle style={{ text: styles.text, paragraph: styles.paragraph }}>
          {text}
        </Markdown>
      </View>
    </Screen>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  content: { flexGrow: 1, justifyContent: "center" },
  column: { alignItems: "center", gap: indent.l },
  picture: { width: 124, height: 140 },
  title: { color: color.TEXT, fontSize: fontSize.big, fontWeight: fontWeight.semibold, textAlign: "center" },
  text: { color: color.SECONDARY_TEXT, fontSize: fontSize.normal, lineHeight: lineHeight.l, textAlign: "center" },
  paragraph: { justifyContent: "center" },
})) satisfies StyleFactory;
