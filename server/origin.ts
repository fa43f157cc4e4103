/** Data names its own addresses without a host; answers name the host by which the caller reached the server. */
export function withOrigin(json: string, origin: string): string {
  return json.replace(/"(?=\/(pictures|uploads|site)\/)/g, `"${origin}`);
}
