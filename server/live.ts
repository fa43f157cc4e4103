import { randomUUID } from "node:crypto";
import type { IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import { type WebSocket, WebSocketServer } from "ws";
import { id, oneOf, record, shaped, text } from "./input";
import { originOf, withOrigin } from "./origin";
import { Refusal } from "./refusal";

// The server's side of the live channel: JSON lines over a web socket. A command carries its id and one member that
// names what is asked; the reply carries the same id and member. What has no id is a push or a ping.

export const LIVE_PATH = "/turbine/websocket";
const PING_SECONDS = 25;

const FAULTS = {
  unauthorized: { code: 101, message: "unauthorized" },
  expired: { code: 109, message: "token expired" },
  noMethod: { code: 104, message: "method not found" },
  subscribed: { code: 105, message: "already subscribed" },
  denied: { code: 1000, message: "PermissionDenied" },
  badRequest: { code: 107, message: "bad request" },
};

/** What the address of the channel tells of who calls. */
const isCaller = shaped({ token: text, deviceType: oneOf("android", "ios"), deviceId: text, appVersion: text });
/** A remote call: the name of its method, and its parameters. */
const isCall = shaped({ m: text, p: record });

export interface LiveClient {
  token: string;
  /** The address by which the client reached the server. */
  origin: string;
}

interface LiveHandlers {
  /** Whether the token is still good. */
  admit(token: string): boolean;
  /** Sees every call and publication before it is answered; false breaks the connection. */
  enter(name: string, params: Record<string, unknown>, client: LiveClient): Promise<boolean>;
  /** Whether the channel is open to the client. */
  mayHear(channel: string, client: LiveClient): boolean;
  /** Answers a remote call by its name; undefined for a name that nobody serves. */
  call(name: string, params: Record<string, unknown>, client: LiveClient): unknown;
  /** Passes on what a client publishes. */
  receive(channel: string, data: unknown, client: LiveClient): void;
}

interface Connection extends LiveClient {
  socket: WebSocket;
  connected: boolean;
  channels: Set<string>;
}

export function createLive(handlers: LiveHandlers) {
  const server = new WebSocketServer({ noServer: true });
  const connections = new Set<Connection>();

  const pulse = setInterval(() => {
    for (const { socket, connected } of connections) {
      if (connected) socket.send("{}");
    }
  }, PING_SECONDS * 1000);
  pulse.unref();

  /** Messages of a chat carry their `seq`, notices about chats none. */
  function publish(channel: string, data: unknown, seq?: number): number {
    const receivers = [...connections].filter(({ channels }) => channels.has(channel));
    for (const { socket, origin } of receivers) {
      socket.send(withOrigin(JSON.stringify({ push: { channel, pub: { seq, data } } }), origin));
    }
    return receivers.length;
  }

  const commands: Record<string, (params: Record<string, unknown>, connection: Connection) => unknown> = {
    connect({ token }, connection) {
      if (!text(token) || !token) return FAULTS.unauthorized;
      if (!handlers.admit(token)) return FAULTS.expired;
      connection.token = token;
      connection.connected = true;
      return { connect: { client: randomUUID(), version: "1", ping: PING_SECONDS, pong: true } };
    },
    subscribe({ channel }, connection) {
      const { channels } = connection;
      if (!text(channel)) return FAULTS.badRequest;
      if (!handlers.mayHear(channel, connection)) return FAULTS.denied;
      if (channels.has(channel)) return FAULTS.subscribed;
      channels.add(channel);
      return { subscribe: {} };
    },
    unsubscribe({ channel }, { channels }) {
      channels.delete(String(channel));
      return { unsubscribe: {} };
    },
    async publish(params, connection) {
      const { channel, data } = params;
      if (!text(channel)) return FAULTS.badRequest;
      if (!(await handlers.enter("publish", params, connection))) return connection.socket.terminate();
      handlers.receive(channel, data, connection);
      return { publish: {} };
    },
    async rpc({ method, data }, connection) {
      if (method || !isCall(data)) return FAULTS.badRequest;
      if (!(await handlers.enter(data.m, data.p, connection))) return connection.socket.terminate();
      const result = handlers.call(data.m, data.p, connection);
      return result === undefined ? FAULTS.noMethod : { rpc: { data: result } };
    },
  };

  async function answer(connection: Connection, message: string) {
    const command: unknown = JSON.parse(message);
    if (!record(command) || !id(command.id)) return;
    const name = Object.keys(command).find((key) => key !== "id") ?? "";
    const params = command[name];
    const run = connection.connected || name === "connect" ? commands[name] : undefined;
    let reply: unknown;
    try {
      reply = run ? await run(record(params) ? params : {}, connection) : FAULTS.badRequest;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      reply = { code: error.status, message: error.code };
    }
    const failed = record(reply) && "code" in reply;
    const line = JSON.stringify({ id: command.id, ...(failed ? { error: reply } : record(reply) && reply) });
    connection.socket.send(withOrigin(line, connection.origin));
  }

  server.on("connection", (socket: WebSocket, request: IncomingMessage) => {
    const origin = originOf(request.headers);
    const connection = { socket, token: "", origin, connected: false, channels: new Set<string>() };
    connections.add(connection);
    socket.on("close", () => connections.delete(connection));
    socket.on("message", (message) => {
      for (const line of String(message).split("\n").filter(Boolean)) {
        answer(connection, line).catch((error) => {
          console.error("live channel:", error);
          socket.close(3500, "invalid message");
        });
      }
    });
  });

  return {
    publish,
    accept(request: IncomingMessage, socket: Duplex, head: Buffer) {
      const caller = Object.fromEntries(new URL(request.url ?? "/", "http://live").searchParams);
      const refuse = (reason: string) => socket.end(`HTTP/1.1 ${reason}\r\nConnection: close\r\n\r\n`);
      if (!isCaller(caller)) return refuse("400 Bad Request");
      if (!handlers.admit(caller.token)) return refuse("401 Unauthorized");
      server.handleUpgrade(request, socket, head, (client) => server.emit("connection", client, request));
    },
    /** Breaks every connection, as a lost network does. */
    drop() {
      for (const { socket } of connections) socket.terminate();
    },
    close() {
      clearInterval(pulse);
      server.close();
    },
  };
}

export type Live = ReturnType<typeof createLive>;
