/** Makes a line of text as small as its room, also when the window gets narrower. */
export function fitText(text: unknown): void {
  if (!(text instanceof HTMLElement)) return;
  const fit = () => {
    text.style.fontSize = "";
    const { clientWidth, scrollWidth } = text;
    if (scrollWidth <= clientWidth) return;
    text.style.fontSize = `${(Number.parseFloat(getComputedStyle(text).fontSize) * clientWidth) / scrollWidth}px`;
  };
  // It would tell of its own change as an error.
  new ResizeObserver(() => requestAnimationFrame(fit)).observe(text);
}
