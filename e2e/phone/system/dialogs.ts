import { isIos } from "./host";
import type { Node } from "./node";
import { setDialogs } from "./screen";

/** The questions that the system asks for the app, in a window of its own. They are drawn much as it does that. */
interface Dialog {
  title?: string;
  message?: string;
  choices: { text: string; press(): void }[];
  /** By the back key, where that closes it. */
  dismiss?(): void;
}
const open: { dialog: Dialog; node: Node }[] = [];

let count = 0;
function view(props: Node["props"], children: Node[] = [], kind = "RCTView"): Node {
  count += 1;
  return { tag: -count, view: kind, props, instance: null, children };
}
const words = (text: string | undefined, props: Node["props"]): Node[] =>
  text
    ? [view({ marginBottom: 8, includeFontPadding: false, ...props }, [view({ text }, [], "RCTRawText")], "RCTText")]
    : [];

const BLUE = "#007aff";

function draw({ title, message, choices }: Dialog): Node {
  const buttons = choices.map(({ text, press }) =>
    view({ padding: 12, accessible: true, accessibilityRole: "button", onClick: press, onSystemPress: press }, [
      ...words(text, { marginBottom: 0, fontSize: 16, color: BLUE }),
    ]),
  );
  const texts = [...words(title, { fontSize: 17, fontFamily: "DORoraZura-SemiBold" }), ...words(message, {})];
  const card = { maxWidth: 320, padding: 16, margin: 24, borderRadius: 14, backgroundColor: "#fff" };
  const row = isIos ? { alignItems: "center" } : { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end" };
  const place = { justifyContent: "center", alignItems: "center", backgroundColor: "#0006" };
  return view(place, [view(card, [...texts, view(row, buttons)])], "SystemModalHostView");
}

const refresh = () => setDialogs(open.map(({ node }) => node));

function close(node: Node): void {
  const place = open.findIndex((entry) => entry.node === node);
  if (place >= 0) open.splice(place, 1);
  refresh();
}

function ask(dialog: Dialog): void {
  const choices = dialog.choices.map(({ text, press }) => ({
    text,
    press() {
      close(node);
      press();
    },
  }));
  const node = draw({ ...dialog, choices });
  open.push({ dialog, node });
  refresh();
}

/** Whether the back key was meant for a dialog. */
export function dismissDialog(): boolean {
  const last = open.at(-1);
  if (!last) return false;
  if (last.dialog.dismiss) {
    close(last.node);
    last.dialog.dismiss();
  }
  return true;
}

const ANDROID = {
  buttonClicked: "buttonClicked",
  dismissed: "dismissed",
  buttonPositive: -1,
  buttonNegative: -2,
  buttonNeutral: -3,
};

interface AndroidAlert extends Partial<Record<"buttonNeutral" | "buttonNegative" | "buttonPositive", string>> {
  title?: string;
  message?: string;
  cancelable?: boolean;
}
interface IosAlert {
  title?: string;
  message?: string;
  /** Each by its number. */
  buttons?: Record<string, string>[];
}
interface Choice {
  title?: string;
  options: string[];
}

/** React Native's modules for them. */
export const dialogModules = {
  DialogManagerAndroid: {
    getConstants: () => ANDROID,
    showAlert(alert: AndroidAlert, _fail: unknown, answer: (action: string, button?: number) => void) {
      const choices = (["buttonNeutral", "buttonNegative", "buttonPositive"] as const).flatMap((name) => {
        const text = alert[name];
        return text ? { text, press: () => answer(ANDROID.buttonClicked, ANDROID[name]) } : [];
      });
      ask({ ...alert, choices, dismiss: alert.cancelable ? () => answer(ANDROID.dismissed) : undefined });
    },
  },
  AlertManager: {
    alertWithArgs({ buttons = [], ...texts }: IosAlert, answer: (button: string) => void) {
      const given = buttons.flatMap((button) => Object.entries(button));
      const choices = (given.length > 0 ? given : [["0", "OK"]]).map(([id, text]) => ({
        text,
        press: () => answer(id),
      }));
      ask({ ...texts, choices });
    },
  },
  ActionSheetManager: {
    showActionSheetWithOptions({ title, options }: Choice, answer: (index: number) => void) {
      ask({ title, choices: options.map((text, index) => ({ text, press: () => answer(index) })) });
    },
  },
};
