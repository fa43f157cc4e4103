import { useState } from "react";
import { images, useStyles } from "@/library/theme";
import { forThisScreen } from "@/platform/pictures";
import { Button } from "../Button";
import { Image } from "../Image";
import { SimpleModal } from "../SimpleModal";
import { Text } from "../Text";
import { View } from "../View";
import { type BuyoutFormProps, Form } from "./Form";
import { buyoutStyles } from "./styles";

const { BUYOUT } = forThisScreen({ BUYOUT: require("@/assets/source/buyback/buyout.png") });

interface InfoProps {
  title?: string | null;
  points?: readonly { title: string; text: string }[] | null;
  buttonText?: string;
  /** The user goes on to the form. */
  onPress?(): void;
}

export interface BuyoutModalProps extends BuyoutFormProps, InfoProps {
  isShow: boolean;
  onClose(): void;
}

/** Whoever names a title at all, even an empty one, has an information page. */
const isWithInfoProps = (props: object): boolean => "title" in props;

/** The sheet with the form for selling a car to the platform, after a page of information if there is one. */
export function BuyoutModal(props: BuyoutModalProps) {
  const { isShow, onClose, uri, finishButtonId, onFinishForm, title, points, buttonText, onPress } = props;
  const [page, setPage] = useState<"info" | "buyoutForm">(() => (isWithInfoProps(props) ? "info" : "buyoutForm"));
  const [opening, setOpening] = useState({ isShow, number: 0 });
  if (opening.isShow !== isShow) setOpening({ isShow, number: opening.number + (isShow ? 1 : 0) });
  const isForm = page === "buyoutForm";
  return (
    <SimpleModal
      aria-label="Выкуп авто"
      isShow={isShow}
      handleCloseModal={onClose}
      disableSwipe
      disableScroll={isForm}
      adjustKeyboard
    >
      {isForm ? (
        <Form
          key={opening.number}
          uri={uri}
          finishButtonId={finishButtonId}
          onFinish={() => {
            onFinishForm?.();
            onClose();
          }}
        />
      ) : (
        <Info
          title={title}
          points={points}
          buttonText={buttonText}
          onPress={() => {
            setPage("buyoutForm");
            onPress?.();
          }}
        />
      )}
    </SimpleModal>
  );
}

function Info({ title, points, buttonText, onPress }: InfoProps) {
  const styles = useStyles(buyoutStyles);
  return (
    <View style={styles.info}>
      <Image source={BUYOUT} resizeMode="contain" style={styles.picture} />
      <Text style={styles.title}>{title}</Text>
      {points?.map((point) => (
        <View key={point.title} style={styles.point}>
          <Image source={images.IC_OK_ROUND} style={styles.mark} />
          <View style={styles.pointTexts}>
            <Text style={styles.pointTitle}>{point.title}</Text>
            <Text style={styles.pointText}>{point.text}</Text>
          </View>
        </View>
      ))}
      <Button full text={buttonText} style={styles.button} onAction={onPress} />
    </View>
  );
}
