import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Markdown } from "@/library/UI/Markdown";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { replaceStringPattern } from "@/library/Utils/template";
import { generateEmailLink } from "@/library/Utils/urls";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { insurePaymentSuccessActions } from "./actions";
import { slInsurePaymentSuccessLabels } from "./selectors";

const select = (state: RootState) => ({ labels: slInsurePaymentSuccessLabels(state) });

type Props = BoundProps<ReturnType<typeof select>, typeof insurePaymentSuccessActions>;

/** Only what is written as a link is one. */
const SETTINGS = { typographer: true, linkify: false };

/** Thanks for the payment of an insurance, and says where it will come. */
function InsurePaymentSuccess({ labels, onClosePaymentSuccessModal }: Props) {
  const styles = useStyles(createStyles);
  const { title, mainText, closeBtn, paragraphs = [], supportEmail } = labels;
  const supportEmailLink = supportEmail
    ? `[${supportEmail.email}](${generateEmailLink(supportEmail.email, supportEmail)})`
    : "";
  const close = () => void onClosePaymentSuccessModal();
  return (
    <Screen
      title={title}
      header={{ leftItem: { icon: images.IC_CLOSE_SCREEN, onAction: close } }}
      scroll={{ contentContainerStyle: styles.center }}
      bottom={closeBtn ? <Button main text={closeBtn} onAction={close} /> : undefined}
    >
      <Image source={images.IC_SUCCESS_MODAL_CIRCLE} resizeMode="contain" style={styles.picture} />
      {mainText ? (
        <Text i18n heading={2} style={styles.mainText}>
          {mainText}
        </Text>
      ) : null}
      {paragraphs.map((paragraph) => (
        <Markdown
          key={paragraph}
          markdownit={SETTINGS}
          style={{ text: styles.text, strong: styles.strong, paragraph: styles.paragraph }}
        >
          {replaceStringPattern(paragraph, { supportEmailLink })}
        </Markdown>
      ))}
    </Screen>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent } }) => ({
  center: { flexGrow: 1, justifyContent: "center" },
  picture: { width: 96, height: 96, alignSelf: "center" },
  mainText: { fontSize: fontSize.xl, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  text: {
    fontSize: fontSize.normal,
    lineHeight: 24,
    fontWeight: fontWeight.regular,
    textAlign: "center",
    color: color.TEXT,
  },
  strong: { fontWeight: fontWeight.semibold },
  paragraph: { marginBottom: indent.s, justifyContent: "center" },
})) satisfies StyleFactory;

export const InsurePaymentSuccessScreen = bind(
  select,
  insurePaymentSuccessActions,
  "insurePaymentSuccess",
)(BindComponent(InsurePaymentSuccess));
