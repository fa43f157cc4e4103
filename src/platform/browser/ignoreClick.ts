/** Releasing the mouse also clicks: after a drag that must press nothing. */
export function ignoreClick(): void {
  const stop = (event: Event) => event.stopPropagation();
  window.addEventListener("click", stop, true);
  setTimeout(() => window.removeEventListener("click", stop, true));
}
