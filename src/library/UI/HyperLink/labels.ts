interface Labelled {
  text: string;
  /** What to show for an address. */
  labels: Map<string, string>;
}

/** Texts write a link with a label as "[label|address]": the address takes its place, the label is kept for it. */
export function readLabels(given: string): Labelled {
  const labels = new Map<string, string>();
  const text = given.replace(/\[([^[\]]*)\]/g, (token: string, segment: string) => {
    const [label, address] = segment.split("|");
    if (address === undefined) return token;
    if (label && address) labels.set(address, label);
    return address;
  });
  return { text, labels };
}
