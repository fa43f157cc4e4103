import type { ServerResponse } from "node:http";
export function drawPicture(_url: URL, response: ServerResponse) {
  response.writeHead(404);
  response.end();
}
