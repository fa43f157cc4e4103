import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { type BoundGroup, bind } from "@/store/bind";
import { carSelectionActions } from "./actions";

const picture = require("@/assets/source/img_car_selection.png");

const ABOUT =
  "Ваш персональный менеджер поможет сориентироваться в объявлениях, подберет авто по вашим предпочтениям, а также " +
  "поможет со всеми необходимыми документами.\n\nУслуги менеджера ";

function leave() {
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.CAR_SELECTION_ONBOARDING_CLOSE);
  void Navigation.pop("carselection");
}

/** Says what a manager does for those who look for a car. */
function CarSelection({ onLoginPress }: BoundGroup<typeof carSelectionActions>) {
  const styles = useStyles(createStyles);
  return (
    <Screen
      title="Подбор авто"
      onBack={leave}
      bottom={<Button main text="Войти" onAction={() => void onLoginPress()} />}
    >
      <Image source={picture} resizeMode="contain" style={styles.picture} />
      <Text i18n heading={2} style={styles.title}>
        Добро пожаловать!
      </Text>
      <Text style={styles.text}>
        {I.text(ABOUT)}
        <Text i18n style={[styles.text, styles.strong]}>
          {"абсолютно бесплатны!\n\n"}
        </Text>
        {I.text("Чтобы общаться с менеджером в чате, необходимо войти")}
      </Text>
    </Screen>
  );
}

export const CarSelectionScreen = bind(() => ({}), carSelectionActions, "carSelection")(BindComponent(CarSelection));

const createStyles = (({ color, simple: { fontSize, fontWeight, lineHeight } }) => ({
  picture: { width: 200, height: 156, alignSelf: "center" },
  title: { fontSize: fontSize.xl, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, textAlign: "center", color: color.DARK_80 },
  strong: { fontWeight: fontWeight.semibold },
})) satisfies StyleFactory;
