import { Centrifuge, errorCodes } from "centrifuge";
import { isObject } from "@/library/Utils/guards";
import { number, text } from "@/library/Utils/shapes";
import { NetworkInfo } from "@/services/NetworkInfo";
import type { Turbine, TurbineEvents, TurbineFailure, TurbineOptions } from "./types";

/** The states of the library, as it numbers them. */
const CONNECT_CALLED = 0;
const NO_PING = 2;
const DISCONNECT_CALLED = 0;

const UNAUTHORIZED = 101;
const TOKEN_EXPIRED = 109;

/** Without a connection, and nobody makes a new one. */
const ENDED: number[] = [errorCodes.clientDisconnected, errorCodes.clientClosed];
/** The connection broke during the call; the library makes a new one. */
const BROKEN: number[] = [errorCodes.transportClosed, errorCodes.transportWriteError, errorCodes.connectionClosed];

function readFailure(error: unknown): TurbineFailure {
  const failure = isObject(error) ? error : {};
  const code = number(failure.code) ?? 0;
  if (ENDED.includes(code)) return { code: 0, message: "connection closed" };
  if (BROKEN.includes(code)) return { code: 0, message: "connection broken" };
  return { code, message: text(failure.message) ?? String(error) };
}

/** Phones don't tell the library of their network, as browsers do: back in it, the connection would wait out a pause. */
function listenToNetwork(): EventTarget {
  const ends = new Map<unknown, () => void>();
  return {
    addEventListener(name: string, handler: () => void) {
      const end = NetworkInfo.addEventListener(({ isConnected }) => {
        if (isConnected === (name === "online")) handler();
      });
      ends.set(handler, end);
    },
    removeEventListener: (_name: string, handler: () => void) => ends.get(handler)?.(),
    dispatchEvent: () => true,
  };
}

/** The library keeps the number of a message from us, but it passes on tags. */
function tagNumber(line: string): string {
  if (!line.includes('"pub"')) return line;
  const reply = JSON.parse(line);
  const { pub } = reply.push ?? {};
  return pub ? JSON.stringify({ push: { ...reply.push, pub: { ...pub, tags: { seq: pub.seq } } } }) : line;
}

/** The library goes to one address for good. */
function withNumbers(readAddress: () => string) {
  /** `onmessage` is ours. */
  const Plain: new (address: string) => Omit<WebSocket, "onmessage"> = WebSocket;
  return class extends Plain {
    constructor() {
      super(readAddress());
    }
    set onmessage(hear: (message: { data: string }) => void) {
      this.addEventListener("message", ({ data }) => hear({ data: data.split("\n").map(tagNumber).join("\n") }));
    }
  };
}

/**
 * Speaks to the chat server through the library, which keeps the connection up and the channels subscribed. The address
 * has the token of the moment.
 */
export function createTurbine(
  address: (token: string) => string,
  { pingInterval, maxRetry, onRefresh }: TurbineOptions,
): Turbine {
  let token = "";
  const client = new Centrifuge(address(token), {
    maxServerPingDelay: pingInterval,
    maxReconnectDelay: maxRetry,
    networkEventTarget: listenToNetwork(),
    websocket: withNumbers(() => address(token)),
    // A new token comes with a new connection. If that is not under way yet, the library asks again after a pause.
    getToken: async () => {
      onRefresh();
      throw new Error("The token is worn");
    },
  });

  client.on("disconnected", ({ code }) => {
    if (code === UNAUTHORIZED) onRefresh();
  });

  async function call<Answer>(work: Promise<Answer>): Promise<Answer> {
    try {
      return await work;
    } catch (error) {
      const failure = readFailure(error);
      if (failure.code === TOKEN_EXPIRED) onRefresh();
      throw failure;
    }
  }

  const listen: { [Event in keyof TurbineEvents]: (handler: TurbineEvents[Event]) => void } = {
    connect: (handler) => client.on("connected", () => handler()),
    disconnect(handler) {
      client.on("connecting", ({ code, reason }) => {
        if (code !== CONNECT_CALLED) handler({ reconnect: true, reason: code === NO_PING ? "no ping" : reason });
      });
      client.on("disconnected", ({ code, reason }) => {
        handler({ reconnect: false, reason: code === DISCONNECT_CALLED ? "client" : reason });
      });
    },
  };

  return {
    setToken(given) {
      token = given;
      client.setToken(given);
    },
    connect: () => client.connect(),
    disconnect: () => client.disconnect(),
    on: (event, handler) => listen[event](handler),
    subscribe(channel, handler) {
      const subscription = client.newSubscription(channel);
      subscription.on("publication", ({ tags, offset, data }) => handler({ seq: number(tags?.seq) ?? offset, data }));
      subscription.subscribe();
      return { unsubscribe: async () => client.removeSubscription(subscription) };
    },
    rpc: ({ m, p }) => call(client.rpc("", { m, p })),
    publish: (channel, data) => call(client.publish(channel, data)),
  };
}
