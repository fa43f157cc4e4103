import { ClientTokenType, RestV2 } from "@/api";
import { functionLast } from "@/library/Utils/timing";
import { appState } from "@/platform/appState";
import { Config } from "@/services/Config";
import type { DisconnectInfo } from "@/services/Socket";
import { APP_CONNECTED_CHAT, APP_DISCONNECT_CHAT, APP_UPDATE_SOCKET_LOADER } from "@/store/app/types";
import { slIsAuth } from "@/store/selectors/user";
import { type AppContext, type ChatSocket, run, runAside } from "./context";

async function onConnect(app: AppContext): Promise<void> {
  const { store, func } = app;
  const { listchat, chat } = func;
  const { id } = store.getState().user;
  void run(app, listchat.subscribeEvent, { id });
  void run(app, listchat.loadInfoUser, { arrayId: [id] });
  await run(app, listchat.syncLoadChats, {});
  await run(app, listchat.onLoadChatList, { isFon: true });
  const { targetIdChat } = store.getState().chat;
  if (targetIdChat) {
    void run(app, chat.subscribe, { targetIdChat });
    void run(app, chat.syncMsg, {});
  }
  store.dispatch({ type: APP_CONNECTED_CHAT, payload: { user: store.getState().user } });
}

/** A guest has no connection to wait for, nor has a window that isn't in use. */
const isMissing = ({ store }: AppContext): boolean =>
  appState.isInUse() && slIsAuth(store.getState()) && !store.getState().app.isConnectSocket;

/** Says that the connection is looked for, once that takes a while. */
function tellSearch(app: AppContext): void {
  const tell = () => {
    if (!isMissing(app)) return;
    app.store.dispatch({ type: APP_UPDATE_SOCKET_LOADER });
    // The token may be refused. A socket doesn't say so, but a request has it renewed.
    runAside("getUserSettingsV2", RestV2.request("getUserSettingsV2", { tokens: [ClientTokenType.JWT] }));
  };
  functionLast("updateSocketLoader", tell, Config.getConstants("socket").timeLoaderAwait);
}

function onDisconnect(app: AppContext, info: DisconnectInfo): void {
  const { store } = app;
  store.dispatch({ type: APP_DISCONNECT_CHAT, payload: { user: store.getState().user, info } });
  const isLeftToUs = info.reconnect ? info.reason === "no ping" : info.reason !== "client";
  const connectAgain = () => {
    if (isMissing(app)) runAside("initChat", initChat(app));
  };
  if (isLeftToUs) functionLast("reconnect", connectAgain, Config.getConstants("socket").timeReconnect);
  tellSearch(app);
}

async function makeClient(app: AppContext, socket: ChatSocket): Promise<void> {
  await socket.initSocketChat();
  socket.setOnEvent("connect", () => runAside("onConnect", onConnect(app)));
  socket.setOnEvent("disconnect", (info) => onDisconnect(app, info));
  // Without a network it never connects, and so is never closed.
  tellSearch(app);
}

/** Connects the chat of a user who has a name; a guest gets the chats that everyone starts with. */
export async function initChat(app: AppContext): Promise<void> {
  const { store, func, connections } = app;
  const { options, user } = store.getState();
  if (!options.isAuth) {
    void run(app, func.listchat.createLocalChat, {});
    return;
  }
  const { socket } = connections;
  if (!user.given_name || !socket) return;
  if (!socket.getTurbine()) {
    app.chatInMaking ??= makeClient(app, socket).finally(() => {
      app.chatInMaking = undefined;
    });
    await app.chatInMaking;
  }
  // Two windows of a browser have one live channel: when the user is back, this is called again.
  if (appState.isInUse()) socket.getTurbine()?.connect();
}
