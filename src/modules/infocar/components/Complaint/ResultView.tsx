import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

export const ComplaintResultState = {
  Initial: "initial",
  CommonError: "commonError",
  Succeeded: "succeeded",
  ComplaintsLimitExceeded: "complaintsLimitExceeded",
  AlreadyComplained: "alreadyComplained",
} as const;
export type ComplaintResultState = (typeof ComplaintResultState)[keyof typeof ComplaintResultState];

interface ResultViewProps {
  complaintResultState: ComplaintResultState;
  onClose(): void;
}

/** What came of a complaint that the server has answered. */
export function ResultView({ complaintResultState, onClose }: ResultViewProps) {
  switch (complaintResultState) {
    case ComplaintResultState.Succeeded:
      return <SuccessView onOk={onClose} />;
    case ComplaintResultState.ComplaintsLimitExceeded:
      return <ErrorState title="Лимит превышен" description="Попробуйте отправить жалобу завтра." />;
    case ComplaintResultState.AlreadyComplained:
      return (
        <ErrorState
          title="Вы уже отправляли жалобу на это объявление сегодня"
          description="Обычно мы рассматриваем жалобы до 3 рабочих дней. Если по истечению этого срока объявление не изменится, то отправьте жалобу снова."
        />
      );
    default:
      return null;
  }
}

function ErrorState({ title, description }: { title: string; description: string }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.view}>
      <Text i18n heading={2} style={styles.title}>
        {title}
      </Text>
      <Text i18n style={styles.text}>
        {description}
      </Text>
    </View>
  );
}

function SuccessView({ onOk }: { onOk(): void }) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.view, styles.centred]}>
      <Image source={images.IMG_SUCCESS} style={styles.picture} />
      <Text i18n heading={2} style={styles.title}>
        Спасибо за обратную связь
      </Text>
      <Text i18n style={[styles.text, styles.centredText]}>
        Мы проверим информацию об автомобиле. Вы помогаете делать наш сток лучше!
      </Text>
      <Button full text="Хорошо, спасибо" style={styles.button} onAction={onOk} />
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  view: { gap: indent.s, padding: indent.l },
  centred: { alignItems: "center" },
  picture: { width: 88, height: 88 },
  title: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold, color: color.TEXT },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, color: color.TEXT },
  centredText: { textAlign: "center" },
  button: { alignSelf: "stretch", marginTop: indent.l },
})) satisfies StyleFactory;
