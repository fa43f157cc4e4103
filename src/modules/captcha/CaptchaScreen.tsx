import { useEffect, useEffectEvent, useRef, useState } from "react";
import { View } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { IconsSVG, Svg } from "@/library/UI/Svg";
import { Text } from "@/library/UI/Text";
import { TextInput, type TextInputHandle } from "@/library/UI/TextInput";
import { View as KitView } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { captchaActions } from "./actions";

const select = ({ captcha }: RootState) => ({ captchaImage: captcha.captchaImage, infoError: captcha.infoError });

const LENGTH = 6;
const NO_PICTURE = "Не удалось загрузить картинку, попробуйте ещё раз";
const NOT_CHECKED = "Не удалось проверить код, попробуйте ещё раз";

/** The code in a picture, which only a person can read. */
function Captcha(props: BoundProps<ReturnType<typeof select>, typeof captchaActions>) {
  const { captchaImage, infoError, onRequestImage, onRefresh, onInput, onCancel } = props;
  const styles = useStyles(createStyles);
  const field = useRef<TextInputHandle>(null);
  const [input, setInput] = useState("");
  const [isLoading, setLoading] = useState(false);
  const [failure, setFailure] = useState("");

  const during = async (work: () => Promise<boolean>, failed: string) => {
    if (isLoading) return;
    setLoading(true);
    setFailure((await work()) ? "" : failed);
    setLoading(false);
  };
  const loadFirst = useEffectEvent(() => void during(onRequestImage, NO_PICTURE));
  useEffect(() => loadFirst(), []);
  // What was typed belonged to the picture before.
  useEffect(() => {
    if (captchaImage) field.current?.clear();
  }, [captchaImage]);

  const change = (text: string) => {
    setInput(text);
    setFailure("");
    if (text.length >= LENGTH) Analytics.customEvent(ANALYTICS_EVENT_TYPE.CAPTCHA_CODE_ENTERED);
  };
  const apply = () => {
    if (input.length >= LENGTH) void during(() => onInput({ userInput: input }), NOT_CHECKED);
  };
  const isWrong = !input && Boolean(infoError);
  return (
    <KitView isKeyboardAdjusting style={styles.page}>
      <View style={styles.card}>
        <Text i18n heading={1} style={styles.title}>
          Введите код с картинки
        </Text>
        <View style={styles.row}>
          <View style={[styles.frame, styles.picture]}>
            {captchaImage ? (
              <Image source={{ uri: captchaImage }} resizeMode="contain" style={styles.fill} aria-label="Код" />
            ) : null}
          </View>
          <Button
            aria-label="Другая картинка"
            style={[styles.frame, styles.refresh]}
            onAction={() => during(onRefresh, NO_PICTURE)}
          >
            <Svg source={IconsSVG.IC_REFRESH} />
          </Button>
        </View>
        <View style={[styles.frame, isWrong && styles.wrong]}>
          <TextInput
            ref={field}
            autoFocus
            autoCorrect={false}
            autoCapitalize="none"
            maxLength={LENGTH}
            placeholder="Введите код"
            accessibilityLabel="captcha_input"
            aria-label={I.text("Код с картинки")}
            style={styles.field}
            onChangeText={change}
            onSubmitEditing={apply}
          />
        </View>
        <Text i18n isTold style={styles.error}>
          {failure || (isWrong ? infoError : " ")}
        </Text>
        <View style={styles.row}>
          <Button
            main
            color={styles.cancel.backgroundColor}
            textStyle={styles.cancelText}
            text="Отмена"
            containerStyle={styles.button}
            onAction={() => void onCancel()}
          />
          <Button main text="Применить" isLoadBar={isLoading} containerStyle={styles.button} onAction={apply} />
        </View>
      </View>
    </KitView>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent } }) => ({
  page: { flex: 1, justifyContent: "center", padding: indent.l, backgroundColor: color.DARK_80 },
  card: { gap: indent.m, padding: indent.l, borderRadius: borderRadius.m, backgroundColor: color.WHITE },
  title: { fontSize: fontSize.l, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  row: { flexDirection: "row", gap: indent.m },
  frame: { height: 48, borderWidth: border.normal, borderColor: color.GRAY_BORDER, borderRadius: 4 },
  picture: { flex: 1 },
  fill: { width: "100%", height: "100%" },
  refresh: { width: 48, alignItems: "center", justifyContent: "center" },
  field: { flex: 1, paddingHorizontal: indent.m, fontSize: fontSize.m, color: color.TEXT_INPUT_TEXT },
  wrong: { borderColor: color.RED },
  error: { fontSize: fontSize.s, color: color.RED },
  button: { flex: 1 },
  cancel: { backgroundColor: color.BORDER_ACTION_BUTTON },
  cancelText: { color: color.FAVORITES_COLOR },
})) satisfies StyleFactory;

export const CaptchaScreen = bind(select, captchaActions, "captcha")(BindComponent(Captcha, { isBack: false }));
