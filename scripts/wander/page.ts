import type { Sight } from "./steps";

type Found = Sight["controls"][number] & { x: number; y: number };

/** Runs in the page: the controls that a finger can reach now. */
export function findControls(): Found[] {
  const PRESSED =
    "button, a[href], input, textarea, [role=button], [role=tab], [role=link], [role=checkbox], [role=radio]";
  const counts = new Map<string, number>();
  return [...document.querySelectorAll<HTMLElement>(PRESSED)].flatMap((node) => {
    const { left, top, width, height } = node.getBoundingClientRect();
    const [x, y] = [left + width / 2, top + height / 2];
    const hit = width > 0 && height > 0 ? document.elementFromPoint(x, y) : null;
    if (!hit || !node.contains(hit) || node.closest("[inert], [aria-disabled=true]")) return [];
    const isText = node instanceof HTMLInputElement && /^(text|search|tel|email|number|password|url)$/.test(node.type);
    const isField = isText || node instanceof HTMLTextAreaElement;
    const role = node.getAttribute("role") ?? (isField ? "field" : node.localName);
    const text = node.getAttribute("aria-label") || (isField ? node.placeholder : (node.textContent ?? ""));
    const name = text.replace(/\s+/g, " ").trim().slice(0, 60);
    const place = counts.get(role + name) ?? 0;
    counts.set(role + name, place + 1);
    const isNumber = isField && /numeric|decimal|tel/.test(node.inputMode + node.type);
    return [{ role, name, place, isField, isNumber, x, y }];
  });
}

/** Runs in the page: what is wrong with what the user sees. */
export function findFlaw(): string | undefined {
  if (document.getElementById("splash")) return "the launch screen stays";
  // biome-ignore lint/performance/useDomNodeTextContent: what is hidden says nothing
  const text = document.body.innerText;
  const isSeen = (node: Element) => {
    const { left, top, width, height } = node.getBoundingClientRect();
    const isInside = left < innerWidth && top < innerHeight && left + width > 0 && top + height > 0;
    return (
      width > 0 && height > 0 && isInside && node.checkVisibility({ opacityProperty: true, visibilityProperty: true })
    );
  };
  const isEmpty = !text.trim() && ![...document.querySelectorAll("img, iframe, svg")].some(isSeen);
  if (isEmpty) return "a white page";
  const strange = /.{0,40}(\bNaN\b|\bundefined\b|\[object |Invalid Date|\de\+\d).{0,40}/.exec(text);
  if (strange) return `the screen says "${strange[0]}"`;
  const isWaiting = [...document.querySelectorAll("[role=progressbar]")].some(
    (node) => isSeen(node) && !node.closest("[inert], [aria-hidden=true]") && !node.hasAttribute("aria-valuenow"),
  );
  return isWaiting ? "a spinner that doesn't end" : undefined;
}

/** Runs in the page: all that the app knows and has stored, as one text. */
export async function readMemory(): Promise<string> {
  const ended = <Result>(request: IDBRequest<Result>) =>
    new Promise<Result>((resolve, reject) => {
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error);
    });
  const texts = [JSON.stringify(window.velora.store.getState())];
  for (const storage of [localStorage, sessionStorage]) texts.push(JSON.stringify({ ...storage }));
  for (const { name = "" } of await indexedDB.databases()) {
    const database = await ended(indexedDB.open(name));
    for (const table of database.objectStoreNames) {
      const entries = await ended(database.transaction(table).objectStore(table).getAll());
      texts.push(`${name}.${table}: ${JSON.stringify(entries)}`);
    }
    database.close();
  }
  return texts.join("\n");
}

/** Runs in the page: the id of the user; undefined for a guest. The token knows it before the app has loaded who he is. */
export async function readUser(): Promise<string | undefined> {
  const { RestV2, store } = window.velora;
  const { tokenKavo = "" } = await RestV2.getTokens(["tokenKavo"]);
  const [, claims] = tokenKavo.split(".");
  return claims && store.getState().options.isAuth ? JSON.parse(atob(claims)).sub : undefined;
}
