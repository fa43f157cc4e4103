/** The value whose JSON text a base64 text carries. What is no such text raises. */
export function fromEncode<Value = unknown>(text: string): Value {
  const bytes = Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
  return JSON.parse(new TextDecoder().decode(bytes));
}

/** The base64 text that carries the value's JSON text. */
export function fromDecode(value: unknown): string {
  let binary = "";
  for (const byte of new TextEncoder().encode(JSON.stringify(value))) binary += String.fromCharCode(byte);
  return btoa(binary);
}
