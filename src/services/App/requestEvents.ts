import { type RestErrorInfo, RestV2 } from "@/api";
import { JwtRefreshPlace } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { isObject } from "@/library/Utils/guards";
import { functionFast } from "@/library/Utils/timing";
import { APP_ERROR_REST, APP_ERROR_SOCKET, APP_UPDATE_NET_CONNECTED } from "@/store/app/types";
import { slIsAuth } from "@/store/selectors/user";
import { initChat } from "./chat";
import { type AppContext, run, runAside } from "./context";
import { renewToken } from "./renewToken";

/** The notice opens at most once in this time, however many requests the server refuses. */
const BLOCK_NOTICE_MS = 10_000;

const isText = (value: unknown): value is string => typeof value === "string";

function readBlock({ infoInfo }: RestErrorInfo): { requestId: string; clientIp: string } {
  const error = isObject(infoInfo) && isObject(infoInfo.error) ? infoInfo.error : {};
  const { requestId, clientIp } = error;
  return { requestId: isText(requestId) ? requestId : "", clientIp: isText(clientIp) ? clientIp : "" };
}

/** Reports failed requests to the store and the user, and renews the token that requests need. */
export function followRequests(app: AppContext): void {
  const { store, func, connections } = app;
  const report = (params: RestErrorInfo) => store.dispatch({ type: APP_ERROR_REST, payload: { params } });

  RestV2.subscribe("network", (status) => {
    store.dispatch({ type: APP_UPDATE_NET_CONNECTED, payload: { status } });
    void run(app, status ? func.offline.close : func.offline.show, {});
  });
  RestV2.subscribe("error", report);
  RestV2.subscribe("ssl", () =>
    Toast.show(
      I.text("Соединение с интернетом небезопасно. Попробуйте переключиться на мобильный интернет."),
      I.text("Ошибка соединения с интернетом"),
      { text: I.text("OK") },
    ),
  );
  RestV2.subscribe("blockSecurity", (info) => {
    const block = readBlock(info);
    report(info);
    const openNotice = () => run(app, func.info.onOpenInfo, { mod: "blockSecurity", ...block });
    runAside("openBlockSecurity", functionFast("openBlockSecurity", openNotice, BLOCK_NOTICE_MS));
  });
  RestV2.subscribe("refresh", () => renewToken(app, JwtRefreshPlace.AppServiceRest));

  connections.socket?.setRefresh(async () => {
    await renewToken(app, JwtRefreshPlace.AppServiceSocket).catch(() => undefined);
    // The stored token may do. If it doesn't, the new connection asks for this again.
    if (slIsAuth(store.getState())) await initChat(app);
  });
  connections.socket?.setListenerError((params) => store.dispatch({ type: APP_ERROR_SOCKET, payload: { params } }));
}
