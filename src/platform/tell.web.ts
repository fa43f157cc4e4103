/** Screen readers may come late to what is new. */
const KEPT_MS = 5000;

/** A live region over every layer, and out of sight. */
function makeRegion(): Node {
  const host = document.createElement("div");
  host.setAttribute("role", "status");
  host.setAttribute("aria-atomic", "false");
  host.style.cssText = "position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)";
  document.body.append(host);
  // Closed to scripts: whoever looks for a text in the page finds only the one that is seen.
  return host.attachShadow({ mode: "closed" });
}

/** Screen readers tell only what comes into a region that they know already. */
const region = makeRegion();

export function tell(text: string): void {
  const line = document.createElement("div");
  line.textContent = text;
  region.appendChild(line);
  setTimeout(() => line.remove(), KEPT_MS);
}
