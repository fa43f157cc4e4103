import { useEffect, useRef } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { AnimatedBottomSheet, type BottomSheetHandle } from "@/library/UI/AnimatedBottomSheet";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Padded } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { Analytics } from "@/services/Analytics";
import { type BoundGroup, bind } from "@/store/bind";
import { pollsActions } from "./actions";

/** Thanks for the answers, over whatever they have led to. */
function Thanks({ onCloseSuccessModal }: BoundGroup<typeof pollsActions>) {
  const styles = useStyles(createStyles);
  const sheet = useRef<BottomSheetHandle>(null);
  const close = () => sheet.current?.handleClose();
  useEffect(() => Analytics.customEvent(ANALYTICS_EVENT_TYPE.POLLS_SHOWED_SUCCESSFULLY_COMPLETED), []);
  useBackKey(() => {
    close();
    return true;
  });
  return (
    <AnimatedBottomSheet
      ref={sheet}
      onClose={() => void onCloseSuccessModal()}
      renderChildren={() => (
        <Padded>
          <Image source={images.IMG_SUCCESS} style={styles.picture} />
          <Text i18n heading={2} style={styles.title}>
            Спасибо за ваши ответы
          </Text>
          <Text i18n style={styles.text}>
            Мы обновили приложение в соответствии с вашими ответами 😉
          </Text>
          <Button main text="Хорошо, спасибо" onAction={close} />
        </Padded>
      )}
    />
  );
}

export const PollsSuccessModal = bind(() => ({}), pollsActions, "ratingSuccessModal")(BindComponent(Thanks));

const createStyles = (({ color, simple: { fontSize, fontWeight, lineHeight } }) => ({
  picture: { width: 88, height: 88, alignSelf: "center" },
  title: { fontSize: fontSize.l, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, textAlign: "center", color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;
