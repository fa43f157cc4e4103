import { Navigation } from "@/services/Navigation";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { APP_CONNECTED_CHAT, APP_DISCONNECT_CHAT, APP_INIT } from "@/store/app/types";
import { getMethods, registerGroupMethods } from "@/store/methods";
import type { PlainAction } from "@/store/types";
import { CHAT_OPEN_CHAT, type ChatSlice, type ChatStart } from "../types";
import { chatActions } from ".";
import { type TestServer, USER } from "./testServer";

export const MINUTE = 60_000;
/** Lets time go by, with all that happens in it. */
export const pass = (ms: number): Promise<void> => jest.advanceTimersByTimeAsync(ms);

registerGroupMethods("app", { initChat: () => async () => {} });
export const func = getMethods();

/** A start of the app, with what the last one has left on the device. */
export async function startApp(server: TestServer, stored: Partial<ChatSlice>) {
  await server.accept();
  const passed: PlainAction[] = [];
  const store = makeTestStore({ nav: (action) => passed.push(action) });
  restoreSlices(store, {
    options: { isAuth: true },
    user: { id: USER, given_name: "Пётр" },
    app: { isNetConnected: true, isAppFocused: true },
    chat: stored,
  });
  store.dispatch({ type: APP_INIT });
  let screen: string | undefined;
  jest.spyOn(Navigation, "getOpening").mockImplementation(() => screen);
  const chat = () => store.getState().chat;
  const shown = () =>
    Object.values({ ...chat().messagesAwaitSend[chat().targetIdChat ?? ""], ...chat().targetMessages });
  const app = {
    store,
    chat,
    /** The actions that went through the store. */
    passed,
    /** The messages of the open chat. */
    shown,
    failed: (key: string) =>
      Object.values(chat().messagesAwaitSend[key] ?? {}).filter(({ isErrorSend }) => isErrorSend),
    open(id: string, more?: ChatStart) {
      screen = "chat:1";
      store.dispatch({ type: CHAT_OPEN_CHAT });
      void store.dispatch(chatActions.onInit({ id, ...more }, func));
    },
    leave() {
      screen = undefined;
      void store.dispatch(chatActions.onClearCurrentIdChat({}, func));
    },
    send: (text: string) => void store.dispatch(chatActions.onSendMessage({ text }, func)),
    sendAgain: (id: number) => void store.dispatch(chatActions.onRepeatSendMsg({ id }, func)),
    connect() {
      server.isUp = true;
      const { targetIdChat } = chat();
      if (targetIdChat) {
        void store.dispatch(chatActions.subscribe({ targetIdChat }, func));
        void store.dispatch(chatActions.syncMsg({}, func));
      }
      store.dispatch({ type: APP_CONNECTED_CHAT, payload: { user: store.getState().user } });
    },
    drop() {
      server.drop();
      store.dispatch({ type: APP_DISCONNECT_CHAT, payload: { user: store.getState().user, info: {} } });
    },
  };
  app.connect();
  return app;
}
