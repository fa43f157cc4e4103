import { expectBurst } from "./BurstGuard";
import { addLayer } from "./browser/steps";
import { tell } from "./tell";
import type { Dialogs } from "./types";

// Made of plain DOM elements, so that dialogs work even before React has rendered anything, or after it has failed to.

interface Choice {
  text: string;
  isDestructive: boolean;
  run(): void;
}
interface Question {
  title: string;
  message: string;
  choices: Choice[];
  /** Shown at the bottom, with the choices one below the other. */
  isSheet: boolean;
  /** Called for a press outside and for the back key. Without it neither closes the dialog. */
  dismiss?: () => void;
}

const TOAST_MS = 2000;
/** The second press of a double one comes within this time: it neither answers what it has asked, nor goes through. */
const DOUBLE_PRESS_MS = 300;
/** Each weight of the app's web font is a font family of its own. System fonts are used until it has loaded. */
const fontOf = (weight: "Regular" | "SemiBold") => `"DORoraZura-${weight}", system-ui, Roboto, sans-serif`;
const waiting: Question[] = [];
let isAsking = false;
let hideToast: () => void = () => undefined;

type Look = Partial<CSSStyleDeclaration>;

function make(tag: string, look: Look, text = ""): HTMLElement {
  const element = document.createElement(tag);
  Object.assign(element.style, look);
  element.textContent = text;
  return element;
}

function makeButton(choice: Choice, isSheet: boolean): HTMLElement {
  const button = make(
    "button",
    {
      minHeight: "48px",
      padding: "8px 12px",
      border: "0",
      borderRadius: "8px",
      background: "transparent",
      color: choice.isDestructive ? "#c62828" : "#2d4b7f",
      font: `400 16px/20px ${fontOf("SemiBold")}`,
      textAlign: isSheet ? "center" : "right",
      cursor: "pointer",
    },
    choice.text,
  );
  button.setAttribute("type", "button");
  return button;
}

function makeCard({ title, message, isSheet }: Question): HTMLElement {
  const card = make("div", {
    boxSizing: "border-box",
    width: "100%",
    maxWidth: isSheet ? "480px" : "320px",
    maxHeight: "100%",
    overflowY: "auto",
    padding: title || message ? "20px 12px 8px" : "8px 12px",
    borderRadius: "16px",
    background: "#fff",
    color: "#1c1f24",
    boxShadow: "0 8px 32px #0003",
    outline: "none",
    overflowWrap: "anywhere",
    whiteSpace: "pre-line",
  });
  card.tabIndex = -1;
  card.setAttribute("role", "alertdialog");
  card.setAttribute("aria-modal", "true");
  card.setAttribute("aria-label", title || message);
  if (title) card.append(make("div", { padding: "0 12px 8px", font: `400 18px/24px ${fontOf("SemiBold")}` }, title));
  if (message) {
    const body = make(
      "div",
      { padding: "0 12px 12px", color: "#4a505a", font: `400 16px/22px ${fontOf("Regular")}` },
      message,
    );
    body.id = "dialog-message";
    card.setAttribute("aria-describedby", body.id);
    card.append(body);
  }
  return card;
}

/** Keeps the focus inside the dialog: Tab goes round its buttons. */
function moveFocus(event: KeyboardEvent, buttons: HTMLElement[]): void {
  const step = event.shiftKey ? -1 : 1;
  const at = buttons.findIndex((button) => button.matches(":focus"));
  const from = at < 0 && event.shiftKey ? 0 : at;
  buttons[(from + step + buttons.length) % buttons.length]?.focus();
  event.preventDefault();
}

/** A long press that asked the question ends over the dialog, and browsers may take that for a press on it. */
function ignoreLatePress(backdrop: HTMLElement): void {
  let isPressed = false;
  const press = () => {
    isPressed = true;
  };
  const check = (event: MouseEvent) => {
    // A click by a key or a script has no detail.
    if (event.detail > 0 && !isPressed) event.stopPropagation();
  };
  backdrop.addEventListener("pointerdown", press, true);
  backdrop.addEventListener("click", check, true);
}

function askNext(): void {
  const question = isAsking ? undefined : waiting.shift();
  if (!question) return;
  isAsking = true;

  const { choices, isSheet, dismiss } = question;
  const before = document.activeElement;
  const behind = [...document.body.children].filter(
    (element) => !element.hasAttribute("inert") && element.getAttribute("role") !== "status",
  );
  const backdrop = make("div", {
    position: "fixed",
    inset: "0",
    zIndex: "2147483000",
    boxSizing: "border-box",
    display: "flex",
    alignItems: isSheet ? "flex-end" : "center",
    justifyContent: "center",
    padding: isSheet ? "16px 8px" : "24px",
    background: "#0007",
  });
  const card = makeCard(question);
  const row = make("div", {
    display: "flex",
    flexWrap: "wrap",
    flexDirection: isSheet ? "column" : "row",
    justifyContent: "flex-end",
  });

  const removeStep = addLayer();
  let isReady = false;
  card.style.pointerEvents = "none";
  const timer = setTimeout(() => {
    isReady = true;
    card.style.pointerEvents = "";
  }, DOUBLE_PRESS_MS);

  const close = (then: () => void) => {
    for (const type of ["keydown", "keyup"] as const) window.removeEventListener(type, onKey, true);
    clearTimeout(timer);
    isReady = false;
    card.remove();
    backdrop.style.background = "none";
    setTimeout(() => backdrop.remove(), DOUBLE_PRESS_MS);
    for (const element of behind) element.removeAttribute("inert");
    if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true });
    isAsking = false;
    expectBurst();
    removeStep();
    try {
      then();
    } finally {
      askNext();
    }
  };
  const buttons = choices.map((choice) => {
    const button = makeButton(choice, isSheet);
    button.addEventListener("click", () => close(choice.run));
    return button;
  });
  const onKey = (event: KeyboardEvent) => {
    if (event.key === "Tab" && event.type === "keydown") moveFocus(event, buttons);
    if (event.key !== "Escape") return;
    // The key must not reach anything behind the dialog.
    event.stopImmediatePropagation();
    if (event.type === "keyup" && dismiss) close(dismiss);
  };

  backdrop.addEventListener("click", (event) => {
    if (isReady && event.target === backdrop && dismiss) close(dismiss);
  });
  ignoreLatePress(backdrop);
  for (const type of ["keydown", "keyup"] as const) window.addEventListener(type, onKey, true);
  row.append(...buttons);
  card.append(row);
  backdrop.append(card);
  for (const element of behind) element.setAttribute("inert", "");
  document.body.append(backdrop);
  card.focus();
}

function ask(question: Question): void {
  waiting.push(question);
  askNext();
}

export const dialogs: Dialogs = {
  alert(title, message, buttons, options) {
    const shown = buttons.length > 0 ? buttons : [{ text: "OK" }];
    const cancel = shown.find((button) => button.style === "cancel");
    ask({
      title,
      message,
      isSheet: false,
      choices: shown.map(({ text = "OK", style, onPress }) => ({
        text,
        isDestructive: style === "destructive",
        run: () => onPress?.(),
      })),
      dismiss: options?.cancelable ? () => cancel?.onPress?.() : undefined,
    });
  },

  actionSheet({ title = "", options, cancelButtonIndex, destructiveButtonIndex }, picked) {
    const choices = options.map((text, index) => ({
      text,
      isDestructive: index === destructiveButtonIndex,
      run: () => picked(index),
    }));
    // The cancel button comes last, wherever it is in the list.
    if (cancelButtonIndex !== undefined) choices.push(...choices.splice(cancelButtonIndex, 1));
    ask({
      title,
      message: "",
      isSheet: true,
      choices,
      dismiss: () => {
        if (cancelButtonIndex !== undefined) picked(cancelButtonIndex);
      },
    });
  },

  toastShort(text) {
    hideToast();
    const strip = make("div", {
      position: "fixed",
      inset: "auto 0 88px",
      zIndex: "2147483001",
      display: "flex",
      justifyContent: "center",
      padding: "0 24px",
      pointerEvents: "none",
    });
    strip.append(
      make(
        "div",
        {
          padding: "10px 18px",
          borderRadius: "22px",
          background: "#2b2f36f0",
          color: "#fff",
          font: `400 14px/20px ${fontOf("Regular")}`,
          textAlign: "center",
          overflowWrap: "anywhere",
        },
        text,
      ),
    );
    document.body.append(strip);
    tell(text);
    const timer = setTimeout(() => strip.remove(), TOAST_MS);
    hideToast = () => {
      clearTimeout(timer);
      strip.remove();
    };
  },
};
