import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Page } from "@playwright/test";
import type { Shown } from "./faults";
import { transformOf } from "./layout";
import { breakText, FONTS, fieldStyle, type TextStyle } from "./layout/text";
import { isClipping } from "./system/hit";
import { isField, isGone, isLayer, isScroll, isSwitch, isText, type Node, painted } from "./system/node";

type Props = Node["props"];
type Css = Record<string, string | number | undefined>;

const escaped = (text: string) => text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll('"', "&quot;");
const points = (value: unknown) => `${Number.parseFloat(String(value ?? 0))}px`;

/** The toolkit gives colours as numbers: alpha, red, green, blue. */
function colorOf(value: unknown): string | undefined {
  if (typeof value !== "number") return typeof value === "string" ? value : undefined;
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((shift) => (value >>> shift) & 255);
  return `rgb(${red} ${green} ${blue} / ${(alpha / 255).toFixed(3)})`;
}

const div = (css: Css, content = "") => {
  const style = Object.entries(css).flatMap(([name, value]) => (value === undefined ? [] : [`${name}:${value}`]));
  return `<div style="${style.join(";")}">${content}</div>`;
};
const WHOLE: Css = { left: 0, top: 0, width: "100%", height: "100%" };

const SIDES = ["Top", "Right", "Bottom", "Left"];
const CORNERS = ["TopLeft", "TopRight", "BottomRight", "BottomLeft"];

interface Shadow {
  offsetX: number;
  offsetY: number;
  blurRadius?: number;
  spreadDistance?: number;
  color?: unknown;
}
const shadowOf = ({ offsetX, offsetY, blurRadius = 0, spreadDistance = 0, color }: Shadow) =>
  `${offsetX}px ${offsetY}px ${blurRadius}px ${spreadDistance}px ${colorOf(color) ?? "#000"}`;

/** iOS has a shadow of its own making; Android makes it from a height, which looks much the same. */
function nativeShadow({ shadowOpacity, shadowOffset, shadowRadius, elevation }: Props): string | undefined {
  if (!shadowOpacity && !elevation) return undefined;
  const { width, height } = (shadowOffset ?? { width: 0, height: 2 }) as { width: number; height: number };
  return `${width}px ${height}px ${shadowRadius ?? elevation}px rgb(0 0 0 / ${shadowOpacity ?? 0.15})`;
}

const borderOf = ({ props }: Node, side: string) => Number(props[`border${side}Width`] ?? props.borderWidth ?? 0);

function boxStyle(node: Node): Css {
  const { props, box = { x: 0, y: 0, width: 0, height: 0 } } = node;
  const { moveX, moveY, scaleX, scaleY } = transformOf(node, box);
  const turn = [props.transform]
    .flat()
    .find((step): step is { rotate: string } => Boolean(step && typeof step === "object" && "rotate" in step));
  const borders = SIDES.flatMap((side) => {
    const width = borderOf(node, side);
    const color = colorOf(props[`border${side}Color`] ?? props.borderColor) ?? "#000";
    return width ? [[`border-${side.toLowerCase()}`, `${points(width)} ${props.borderStyle ?? "solid"} ${color}`]] : [];
  });
  return {
    left: `${box.x}px`,
    top: `${box.y}px`,
    width: `${box.width}px`,
    height: `${box.height}px`,
    background: colorOf(props.backgroundColor),
    opacity: typeof props.opacity === "number" ? props.opacity : undefined,
    "box-shadow": Array.isArray(props.boxShadow) ? props.boxShadow.map(shadowOf).join(",") : nativeShadow(props),
    "border-radius": CORNERS.map((corner) => points(props[`border${corner}Radius`] ?? props.borderRadius)).join(" "),
    overflow: isClipping(node) ? "hidden" : undefined,
    transform: `translate(${moveX}px,${moveY}px) scale(${scaleX},${scaleY}) rotate(${turn?.rotate ?? 0})`,
    ...Object.fromEntries(borders),
  };
}

const fontCss = ({ family, size, lineHeight, spacing, color, decoration }: TextStyle) =>
  `font-family:'${family}';font-size:${size}px;line-height:${lineHeight}px;letter-spacing:${spacing}px;` +
  `color:${colorOf(color) ?? "#000"};text-decoration:${decoration ?? "none"}`;

const inside = ({ inner }: Node): Css =>
  inner ? { left: `${inner.x}px`, top: `${inner.y}px`, width: `${inner.width}px`, height: `${inner.height}px` } : WHOLE;

function text(node: Node): string {
  const { lines } = breakText(node, node.inner?.width ?? 0);
  const { textAlign } = node.props;
  let top = 0;
  const drawn = lines
    .map(({ runs, height }) => {
      const spans = runs.map((run) => `<span style="${fontCss(run.style)}">${escaped(run.text)}</span>`);
      const place = { left: 0, width: "100%", top: `${top}px`, height: `${height}px`, "line-height": `${height}px` };
      top += height;
      return div({ ...place, "white-space": "pre", "text-align": String(textAlign ?? "left") }, spans.join(""));
    })
    .join("");
  return div(inside(node), drawn);
}

function field(node: Node): string {
  const { props } = node;
  const value = props.text || props.value;
  const color = value ? props.color : props.placeholderTextColor;
  const style = fontCss({ ...fieldStyle(node), color });
  const align = props.multiline ? "start" : "center";
  const content = `<span style="${style}">${escaped(String(value || props.placeholder || ""))}</span>`;
  return div(
    {
      ...inside(node),
      display: "flex",
      "align-items": align,
      overflow: "hidden",
      "white-space": props.multiline ? "pre-wrap" : "nowrap",
    },
    content,
  );
}

function switched({
  props: { value, on, thumbTintColor, onTintColor, trackColorForTrue, trackColorForFalse },
}: Node): string {
  const isOn = Boolean(value ?? on);
  const track = colorOf(isOn ? (onTintColor ?? trackColorForTrue) : trackColorForFalse) ?? (isOn ? "#34c759" : "#ddd");
  const thumb = { top: "2px", [isOn ? "right" : "left"]: "2px", width: "calc(50% - 2px)", height: "calc(100% - 4px)" };
  const knob = div({ ...thumb, background: colorOf(thumbTintColor) ?? "#fff", "border-radius": "99px" });
  return div({ ...WHOLE, background: track, "border-radius": "99px" }, knob);
}

interface Brush {
  payload?: unknown;
  brushRef?: string;
}
function brush(value: unknown): string {
  if (value === null || typeof value !== "object") return colorOf(value) ?? "none";
  const { payload, brushRef } = value as Brush;
  return brushRef ? `url(#${brushRef})` : (colorOf([payload].flat()[0]) ?? "none");
}

const attributes = (values: Props) =>
  Object.entries(values)
    .flatMap(([name, value]) => (value == null ? [] : [`${name}="${escaped(String(value))}"`]))
    .join(" ");

function shape({ view, props, children }: Node): string {
  const paint = {
    fill: brush(props.fill),
    "fill-rule": props.fillRule === 0 ? "evenodd" : undefined,
    stroke: brush(props.stroke),
    "stroke-width": props.strokeWidth ?? 1,
    "stroke-linecap": props.strokeLinecap === 1 ? "round" : undefined,
    "stroke-dasharray": Array.isArray(props.strokeDasharray) ? props.strokeDasharray.join(" ") : undefined,
    opacity: props.opacity,
    transform: Array.isArray(props.matrix) ? `matrix(${props.matrix.join(" ")})` : undefined,
  };
  const { x, y, width, height, rx, cx, cy, r, d, x1, x2, y1, y2 } = props;
  if (view === "RNSVGPath") return `<path ${attributes({ ...paint, d })}/>`;
  if (view === "RNSVGCircle") return `<circle ${attributes({ ...paint, cx, cy, r })}/>`;
  if (view === "RNSVGRect") return `<rect ${attributes({ ...paint, x, y, width, height, rx })}/>`;
  if (view === "RNSVGLinearGradient") {
    const stops = Array.isArray(props.gradient) ? props.gradient : [];
    const drawn = stops.flatMap((offset, index) =>
      index % 2 === 0 ? [`<stop ${attributes({ offset, "stop-color": colorOf(stops[index + 1]) })}/>`] : [],
    );
    return `<linearGradient ${attributes({ id: props.name, x1, x2, y1, y2 })}>${drawn.join("")}</linearGradient>`;
  }
  return `<g ${attributes({ transform: paint.transform, opacity: props.opacity })}>${children.map(shape).join("")}</g>`;
}

function drawing({ props, box, children }: Node): string {
  const { minX = 0, minY = 0, vbWidth, vbHeight } = props;
  const viewBox = vbWidth ? [minX, minY, vbWidth, vbHeight] : [0, 0, box?.width ?? 0, box?.height ?? 0];
  const size = `style="position:absolute;width:100%;height:100%" viewBox="${viewBox.join(" ")}"`;
  return `<svg ${size}>${children.map(shape).join("")}</svg>`;
}

const ROOT = join(__dirname, "../..");

/** The app's own pictures, in their largest size, by the names that they get on Android. */
const pictures = new Map<string, string>();
function findPictures(folder: string): void {
  for (const entry of readdirSync(join(ROOT, folder), { withFileTypes: true })) {
    const file = `${folder}/${entry.name}`;
    if (entry.isDirectory()) findPictures(file);
    else if (/\.(png|webp|jpg)$/.test(file)) {
      const name = file
        .replace(/(@[\d.]+x)?\.\w+$/, "")
        .toLowerCase()
        .replaceAll("/", "_")
        .replace(/\W/g, "");
      if (!pictures.has(name) || file.includes("@3x")) pictures.set(name, join(ROOT, file));
    }
  }
}

function addressOf(uri: string, server: string): string | undefined {
  if (/^https?:/.test(uri)) return uri.replace(/^https?:\/\/[^/]+/, server);
  if (/^data:/.test(uri)) return uri;
  if (pictures.size === 0) findPictures("src/assets");
  const onIphone = uri.replace(/^file:\/\/\/?assets/, ROOT);
  const file = existsSync(onIphone) ? onIphone : pictures.get(uri.replace(/^.*\//, "").replace(/\.\w+$/, ""));
  return file && `data:image/${file.split(".").at(-1)};base64,${readFileSync(file, "base64")}`;
}

const FITS: Record<string, string> = { stretch: "fill", center: "none" };

function picture({ props }: Node, server: string): string {
  const source = [props.source ?? props.src].flat(2)[0] as { uri?: string } | undefined;
  const address = source?.uri && addressOf(source.uri, server);
  if (!address) return "";
  const named = String(props.contentFit ?? props.resizeMode ?? "cover");
  const fit = FITS[named] ?? named;
  const tint = colorOf(props.tintColor);
  if (!tint) return `<img src="${address}" style="width:100%;height:100%;object-fit:${fit}">`;
  const mask = `url('${address}') center/${fit === "cover" ? "cover" : "contain"} no-repeat`;
  return div({ ...WHOLE, background: tint, mask });
}

function draw(node: Node, server: string): string {
  if (isGone(node)) return "";
  const scroll = (isScroll(node) && node.scroll) || { x: 0, y: 0 };
  // Phones place what is inside from the outer edge of a border, a page from its inner one.
  const [x, y] = [scroll.x + borderOf(node, "Left"), scroll.y + borderOf(node, "Top")];
  let content: string;
  if (isText(node)) content = text(node);
  else if (isField(node)) content = field(node);
  else if (node.view.startsWith("RNSVGSvgView")) content = drawing(node);
  else if (isSwitch(node)) content = switched(node);
  else {
    const parts = painted(node).map((child) => (isLayer(child) ? "" : draw(child, server)));
    content = (/Image/.test(node.view) ? picture(node, server) : "") + parts.join("");
  }
  return div(boxStyle(node), x || y ? div({ ...WHOLE, left: `${-x}px`, top: `${-y}px` }, content) : content);
}

function* layers(nodes: Node[]): Generator<Node> {
  for (const node of nodes) {
    if (isGone(node)) continue;
    if (isLayer(node)) yield node;
    yield* layers(node.children);
  }
}

const faces = () =>
  FONTS.map(({ family, file }) => {
    const data = readFileSync(file, "base64");
    return `@font-face{font-family:'${family}';src:url(data:font/ttf;base64,${data})}`;
  }).join("");

/** Draws a phone's screen as a page. What the system covers is red. */
export async function takePicture(
  page: Page,
  { nodes, model, keyboard }: Shown,
  server: string,
  path: string,
): Promise<void> {
  const { width, height, top, bottom } = model;
  await page.setViewportSize({ width, height });
  const shown = [...nodes, ...layers(nodes)].map((node) => draw(node, server)).join("");
  const covered = Math.max(bottom, keyboard);
  const veil: Css = { left: 0, width: "100%", background: "#f003" };
  const bars = [
    { ...veil, top: 0, height: `${top}px` },
    { ...veil, bottom: 0, height: `${covered}px` },
  ];
  const style = `${faces()}body{margin:0;background:#fff}div,img{position:absolute;box-sizing:border-box}`;
  await page.setContent(
    `<style>${style}</style>${div({ ...WHOLE, overflow: "hidden" }, shown)}${bars.map((bar) => div(bar)).join("")}`,
  );
  await page.evaluate(() => document.fonts.ready);
  await page.screenshot({ path });
}
