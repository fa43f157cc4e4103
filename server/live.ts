import { randomUUID } from "node:crypto";
import type { IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import { type WebSocket, WebSocketServer } from "ws";
import { id, record, text } from "./input";
import { withOrigin } from "./origin";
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
  badRequest: { code: 107, message: "bad request" },
};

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
  const offsets = new Map<string, number>();

  const pulse = setInterval(() => {
    for (const { socket, connected } of connections) {
      if (connected) socket.send("{}");
    }
  }, PING_SECONDS * 1000);
  pulse.unref();

  function publish(channel: string, data: unknown, offset = (offsets.get(channel) ?? 0) + 1): number {
    offsets.set(channel, offset);
    const line = JSON.stringify({ push: { channel, pub: { data, offset } } });
    const receivers = [...connections].filter(({ channels }) => channels.has(channel));
    for (const { socket } of receivers) socket.send(line);
    return receivers.length;
  }

  /** A caller may name the method beside its parameters or inside them. */
  function readCall({ method, data }: Record<string, unknown>) {
    const wrapped = !method && record(data);
    const params = wrapped ? data.p : data;
    return { name: String(wrapped ? data.m : method), params: record(params) ? params : {} };
  }

  const commands: Record<string, (params: Record<string, unknown>, connection: Connection) => unknown> = {
    connect({ token }, connection) {
      connection.token = text(token) && token ? token : connection.token;
      if (!connection.token) return FAULTS.unauthorized;
      if (!handlers.admit(connection.token)) return FAULTS.expired;
      connection.connected = true;
      return { connect: { client: randomUUID(), version: "1", ping: PING_SECONDS, pong: true } };
    },
    subscribe({ channel }, { channels }) {
      if (!text(channel)) return FAULTS.badRequest;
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
    async rpc(command, connection) {
      const { name, params } = readCall(command);
      if (!(await handlers.enter(name, params, connection))) return connection.socket.terminate();
      const result = handlers.call(name, params, connection);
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
    const url = new URL(request.url ?? "/", `http://${request.headers.host}`);
    const token = url.searchParams.get("token") ?? "";
    const connection = { socket, token, origin: url.origin, connected: false, channels: new Set<string>() };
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
