interface Piece {
  text: string;
  /** What the piece leads to; none for plain words. */
  address?: string;
}

/** Bare hosts count only with an ending that is no word after a forgotten space. */
const ADDRESS =
  /(?<![\p{L}\d@./_-])(?:(?:https?|velora|vlora):\/\/[^\s<>"«»]+|(?:[\p{L}\d-]{1,63}\.){1,8}(?:ru|рф|com|net|org|su|info|online|app|example)(?![\p{L}\d-])(?:[/?#][^\s<>"«»]*)?)/giu;
const CLOSING: Record<string, string> = { ")": "(", "]": "[", "}": "{" };

/** Signs behind an address belong to the sentence, unless they close a bracket of the address. */
function trimmed(address: string): string {
  let end = address.length;
  while (end > 0) {
    const last = address[end - 1];
    const rest = address.slice(0, end);
    const opening = CLOSING[last];
    const isLoose = opening ? rest.split(last).length > rest.split(opening).length : /[.,:;!?'*]/.test(last);
    if (!isLoose) break;
    end -= 1;
  }
  return address.slice(0, end);
}

/** The text in its order, addresses apart from words. */
export function findLinks(text: string): Piece[] {
  const pieces: Piece[] = [];
  let done = 0;
  for (const { 0: found, index } of text.matchAll(ADDRESS)) {
    const address = trimmed(found);
    if (index > done) pieces.push({ text: text.slice(done, index) });
    pieces.push({ text: address, address: address.includes("://") ? address : `https://${address}` });
    done = index + address.length;
  }
  if (done < text.length) pieces.push({ text: text.slice(done) });
  return pieces;
}
