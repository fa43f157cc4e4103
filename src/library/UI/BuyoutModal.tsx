import { useRef, useState } from "react";
import { useWindowDimensions } from "react-native";
import { colors, images, type StyleFactory, useStyles } from "@/library/theme";
import { forDensity } from "@/platform/pictures";
import { ActivityIndicator } from "./ActivityIndicator";
import { Button } from "./Button";
import { Image } from "./Image";
import { SimpleModal } from "./SimpleModal";
import { Text } from "./Text";
import { View } from "./View";
import { WebView } from "./WebView";

const { BUYOUT } = forDensity({ BUYOUT: require("@/assets/source/buyback/buyout.png") });

interface InfoProps {
  title?: string | null;
  points?: readonly { title: string; text: string }[] | null;
  buttonText?: string;
  /** The user opens the form. */
  onPress?(): void;
}

interface BuyoutModalProps extends BuyoutFormProps, InfoProps {
  isShow: boolean;
  onClose(): void;
}

/** A `title` prop, even an empty one, means that there is an information page. */
const isWithInfoProps = (props: object): boolean => "title" in props;

/** The sheet with the form for selling a car to the platform, with an optional information page before it. */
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
      hasPage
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
  const styles = useStyles(createStyles);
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

export interface BuyoutFormProps {
  /** The form's address. */
  uri: string;
  /** The id of the form's submit button on its page. */
  finishButtonId: string;
  onFinishForm?(): void;
}

const HEIGHT = 0.7;

/** The form is a page of the website. */
function Form({ uri, finishButtonId, onFinish }: Omit<BuyoutFormProps, "onFinishForm"> & { onFinish(): void }) {
  const styles = useStyles(createStyles);
  const { height } = useWindowDimensions();
  const isFinished = useRef(false);
  return (
    <View style={{ height: height * HEIGHT }}>
      <WebView
        incognito
        source={{ uri }}
        startInLoadingState
        renderLoading={() => (
          <View style={styles.loading}>
            <ActivityIndicator size="large" color={colors.MAIN} />
          </View>
        )}
        // Browsers allow injected scripts only on the app's own origin. Other pages have to send the message
        // themselves.
        injectedJavaScript={finishScript(finishButtonId)}
        onMessage={({ nativeEvent: { data } }) => {
          // The button can be pressed again while the sheet closes.
          if (data !== FINISHED || isFinished.current) return;
          isFinished.current = true;
          onFinish();
        }}
      />
    </View>
  );
}

/** The message that the page posts when the form is submitted. */
const FINISHED = "submit";

const SEARCH_MS = 200;

/** Escaped for script elements, which "</script>" would close. */
const literal = (text: string) => JSON.stringify(text).replaceAll("<", "\\u003c");

/**
 * Runs in the page of the form: waits for its submit button and reports a press after the page has handled it.
 * Injected more than once into a page, it still reports once.
 */
export const finishScript = (finishButtonId: string): string => `
(function () {
  if (window.isFinishWatched) return;
  window.isFinishWatched = true;
  var search = setInterval(function () {
    var button = document.getElementById(${literal(finishButtonId)});
    if (!button) return;
    clearInterval(search);
    var former = button.onclick;
    button.onclick = function (event) {
      var answer = former ? former.call(this, event) : undefined;
      window.ReactNativeWebView.postMessage(${literal(FINISHED)});
      return answer;
    };
  }, ${SEARCH_MS});
})();
true;`;

const createStyles = (({ color, macro, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  loading: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center" },
  info: { paddingHorizontal: indent.l },
  picture: { alignSelf: "center", maxWidth: "100%" },
  title: {
    marginTop: indent.l,
    fontSize: fontSize.l,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  point: { flexDirection: "row", marginTop: indent.l },
  mark: { width: 24, height: 24, marginRight: indent.m },
  pointTexts: { flex: 1 },
  pointTitle: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.TEXT },
  pointText: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.regular, color: color.TEXT },
  button: { marginTop: indent.xl },
})) satisfies StyleFactory;
