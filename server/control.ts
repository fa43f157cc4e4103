import type { IncomingHttpHeaders } from "node:http";
import { createAppEvents } from "./appEvents";
import { decideCredit } from "./data/creditDecisions";
import type { SendText } from "./data/logins";
import { makeRemoteConfig } from "./data/remoteConfig";
import { createWorld } from "./data/world";
import { anything, flag, id, number, optional, readInput, record, text } from "./input";
import type { Live } from "./live";
import { Refusal } from "./refusal";
import { createRules } from "./rules";

export interface LoggedRequest {
  time: string;
  method: string;
  path: string;
  headers: IncomingHttpHeaders;
  body: unknown;
  /** A rule has answered in the server's place, or broken the connection. */
  isRefused?: boolean;
}

const MAX_REQUESTS = 20_000;

/** What checks can read and steer from outside, and the data that all endpoints share. */
export function createStand(live: Live, sendText?: SendText) {
  const rules = createRules();
  const appEvents = createAppEvents();
  let requests: LoggedRequest[] = [];
  /** What a check has set, for the apps of both systems. */
  let config: Record<string, unknown> = {};
  let world = createWorld(live.publish, sendText);

  const readConfig = (isIos: boolean) => (_body: unknown, origin: string) => {
    const values = { ...makeRemoteConfig(isIos), ...config };
    // The stand itself is one of those to choose from.
    return { ...values, standUrls: { ...Object(values.standUrls), stand: origin } };
  };

  const calls: Record<string, (body: unknown, origin: string) => unknown> = {
    "GET /_stand/requests": () => requests,
    "DELETE /_stand/requests": () => {
      requests = [];
    },
    "POST /_stand/rules": (body) => rules.add(body),
    "DELETE /_stand/rules": () => rules.clear(),
    "POST /_stand/push": (body) => {
      const { opened = false, ...message } = readInput(
        { messageId: optional(text), data: record, notification: optional(record), opened: optional(flag) },
        body,
      );
      return { apps: appEvents.send({ kind: "push", message, opened }) };
    },
    "POST /_stand/event": (body) => {
      const { channel, data } = readInput({ channel: text, data: anything }, body);
      return { subscribers: live.publish(channel, data) };
    },
    "POST /_stand/drop": () => live.drop(),
    "GET /_stand/codes": () => world.logins.codes(),
    "POST /_stand/jwt": (body) => world.sessions.setLife(readInput({ seconds: number }, body).seconds),
    "POST /_stand/payment": (body) => world.orders.pay(readInput({ order_id: id }, body).order_id),
    "POST /_stand/credit": (body) => decideCredit(world, live.publish, body),
    "GET /_stand/config/android": readConfig(false),
    "GET /_stand/config/ios": readConfig(true),
    "POST /_stand/config": (body) => {
      if (!record(body)) throw new Refusal(400, "InvalidRequest", "the body is no record");
      config = { ...config, ...body };
    },
    "POST /_stand/reset": () => {
      requests = [];
      config = {};
      rules.clear();
      world = createWorld(live.publish, sendText);
    },
  };

  return {
    appEvents,
    getWorld: () => world,
    /** Notes a request, and tells what the rules make of it. */
    receive(request: Pick<LoggedRequest, "method" | "path" | "headers" | "body">) {
      const interference = rules.apply(request.path);
      const { cut, status, body } = interference;
      const isRefused = cut || status !== undefined || body !== undefined;
      requests.push({ time: new Date().toISOString(), ...request, ...(isRefused && { isRefused }) });
      if (requests.length > MAX_REQUESTS) requests.shift();
      return interference;
    },
    control(method: string, pathname: string, body: unknown, origin: string): unknown {
      const call = calls[`${method} ${pathname}`];
      if (!call) throw new Refusal(404, "UnknownControl", Object.keys(calls));
      return call(body, origin) ?? {};
    },
  };
}

export type Stand = ReturnType<typeof createStand>;
