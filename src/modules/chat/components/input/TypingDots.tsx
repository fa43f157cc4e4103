/** Three dots that swing while somebody types. */
export function TypingDots() {
  return null;
}
