/** Why the live channel closed. */
export interface DisconnectInfo {
  /** The client tries again on its own. */
  reconnect?: boolean;
  /** "client" when the app itself closed it, "no ping" when the server fell silent. */
  reason?: string;
}

/** What arrives on a channel. */
export interface Publication {
  /** Of a chat: the number of the message in it. */
  seq?: number;
  data: unknown;
}
export type ChannelHandler = (channel: string, ...publications: Publication[]) => void;

export interface TurbineEvents {
  connect(): void;
  disconnect(info: DisconnectInfo): void;
}

/** How a call ends that the server refuses, or that it doesn't answer: code 0 means that there is no connection. */
export interface TurbineFailure {
  code: number;
  message: string;
}

/** One live connection to the chat server. */
export interface Turbine {
  setToken(token: string): void;
  connect(): void;
  disconnect(): void;
  on<Event extends keyof TurbineEvents>(event: Event, handler: TurbineEvents[Event]): void;
  subscribe(channel: string, handler: (publication: Publication) => void): { unsubscribe(): Promise<void> };
  rpc(request: { m: string; p: object }): Promise<{ data: unknown }>;
  publish(channel: string, data: object): Promise<object>;
}

export interface TurbineOptions {
  /** Milliseconds of silence beyond the server's own interval after which the connection counts as lost. */
  pingInterval: number;
  /** The longest pause between two tries to connect, in milliseconds. */
  maxRetry: number;
  /** The server refuses the token. */
  onRefresh(): void;
}

/** What the app reports of a failed call. */
export interface SocketErrorInfo {
  request: string;
  /** Without what somebody wrote or sent. */
  params: object;
  error: unknown;
  /** Whether there was a connection. */
  turbine: boolean;
  code: number;
  message: string;
  /** Milliseconds. */
  response_time: string;
  host: string;
}

/** How `Socket.request` fails. */
export interface SocketFailure {
  /** Whether the user may be told: a lost connection is told elsewhere. */
  isShowErrorApp: boolean;
  response: { code: number; message: string };
  request: string;
  params: object;
  host: string;
}
