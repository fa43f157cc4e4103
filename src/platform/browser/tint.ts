const SVG = "http://www.w3.org/2000/svg";
const ids = new Map<string, string>();
let drawing: SVGSVGElement | undefined;

/**
 * A CSS filter that fills the picture's shape with one colour. Unlike a mask, it works for pictures from other hosts
 * too.
 */
export function tintFilter(color: string): string {
  const known = ids.get(color);
  if (known) return `url(#${known})`;
  if (!drawing) {
    drawing = document.createElementNS(SVG, "svg");
    drawing.setAttribute("aria-hidden", "true");
    drawing.setAttribute("style", "position:absolute;width:0;height:0");
    document.body.append(drawing);
  }
  const id = `tint${ids.size}`;
  const filter = document.createElementNS(SVG, "filter");
  filter.id = id;
  filter.setAttribute("color-interpolation-filters", "sRGB");
  const flood = document.createElementNS(SVG, "feFlood");
  flood.setAttribute("flood-color", color);
  const shape = document.createElementNS(SVG, "feComposite");
  shape.setAttribute("in2", "SourceAlpha");
  shape.setAttribute("operator", "in");
  filter.append(flood, shape);
  drawing.append(filter);
  ids.set(color, id);
  return `url(#${id})`;
}
