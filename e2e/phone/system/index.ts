/**
 * The phone under the app's script: the globals, native modules and views that the script finds, with answers like those
 * of the modules' native sources. It runs in the script's own world, before it.
 */
import { dismissDialog } from "./dialogs";
import { expo, report } from "./expo";
import { layersFromTop } from "./hit";
import { host, isIos } from "./host";
import { blur, hideKeyboard, pressKey, putCaret, type } from "./keyboard";
import type { Node } from "./node";
import { turboModule } from "./reactNative";
import { increase, press, reads } from "./reader";
import { coveredByKeyboard, renderer, screen, shows, swipeBack, tell, whereIs } from "./screen";
import { register, tellAll } from "./toolkit";
import { draw, drawOn, pinch, scrollToEnds, touch, touchLastField, turnPages } from "./touch";

const ERROR_LEVEL = 3;
const FRAME_MS = 16;

interface App {
  runApplication(name: "main", settings: object, mode: 0): void;
}
interface Toolkit {
  RN$AppRegistry?: App;
  RN$stopSurface(rootTag: number): void;
}
const toolkit = globalThis as unknown as Toolkit;
let rootTag = 0;

const findEscape = (node: Node): Node[] => [
  ...node.children.toReversed().flatMap(findEscape),
  ...(node.props.onAccessibilityEscape ? [node] : []),
];

/** What a journey does with the phone. */
const phone = {
  start() {
    const { RN$AppRegistry: app } = toolkit;
    if (!app) throw new Error("The script has registered no app");
    rootTag += 1;
    app.runApplication("main", { rootTag, initialProps: {}, fabric: true }, 0);
  },
  closeWindow: () => toolkit.RN$stopSurface(rootTag),
  openWindow(link: string | null) {
    host.link = link;
    phone.start();
  },
  shows,
  whereIs,
  touch,
  pinch,
  draw,
  drawOn,
  scrollToEnds,
  turnPages,
  touchLastField,
  type,
  putCaret,
  pressKey,
  /** What is drawn, laid out. */
  screen,
  coveredByKeyboard,
  hideKeyboard,
  /** The back key of Android, the back swipe of iOS. The keyboard goes first. What has a window of its own gets the key. */
  goBack() {
    blur();
    if (isIos) return swipeBack();
    const window = layersFromTop(screen()).find(({ view }) => /ModalHostView$/.test(view));
    if (dismissDialog()) return;
    if (window) tell(window, "topRequestClose");
    else tellAll("hardwareBackPress");
  },
  /** VoiceOver's gesture: the frontmost view that knows it takes it. */
  escape() {
    const view = layersFromTop(screen()).flatMap(findEscape)[0];
    if (view) tell(view, "topAccessibilityEscape");
  },
  reads,
  press,
  increase,
  tellAll,
  /** An event of one of Expo's modules. */
  report,
};
export type Controls = typeof phone;

Object.assign(globalThis, {
  global: globalThis,
  window: globalThis,
  self: globalThis,
  phone,
  expo,
  requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(performance.now()), FRAME_MS),
  cancelAnimationFrame: clearTimeout,
  nativePerformanceNow: () => performance.now(),
  nativeLoggingHook(text: string, level: number) {
    if (level >= ERROR_LEVEL) host.errors.push(text);
  },
  // The phones' engine knows no more of languages.
  Intl: { Collator: Intl.Collator, DateTimeFormat: Intl.DateTimeFormat, NumberFormat: Intl.NumberFormat },
  // The toolkit keeps the engine's own promises only when it knows the engine.
  HermesInternal: { hasPromise: () => true },
  RN$Bridgeless: true,
  RN$enableMicrotasksInReact: true,
  RN$LegacyInterop_UIManager_getConstants: () => ({}),
  RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
  RN$registerCallableModule: register,
  __turboModuleProxy: turboModule,
  nativeModuleProxy: new Proxy({}, { get: (_, name) => (typeof name === "string" ? turboModule(name) : undefined) }),
  nativeFabricUIManager: renderer,
});
