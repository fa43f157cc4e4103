import type { ServerResponse } from "node:http";

const KEEP_ALIVE_MS = 20_000;

/** The event stream that every open app listens to, for what a phone gets from its system. */
export function createAppEvents() {
  const listeners = new Set<ServerResponse>();
  const pulse = setInterval(() => {
    for (const listener of listeners) listener.write(":\n\n");
  }, KEEP_ALIVE_MS);
  pulse.unref();

  return {
    listen(response: ServerResponse) {
      response.writeHead(200, { "Content-Type": "text/event-stream", "Cache-Control": "no-store" });
      response.write(":\n\n");
      listeners.add(response);
      response.on("close", () => listeners.delete(response));
    },
    send(event: unknown) {
      for (const listener of listeners) listener.write(`data: ${JSON.stringify(event)}\n\n`);
      return listeners.size;
    },
    close() {
      clearInterval(pulse);
      for (const listener of listeners) listener.end();
    },
  };
}
