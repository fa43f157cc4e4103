/** undefined where the browser refuses it: the last press is too long ago. */
export function openTab(): Window | undefined {
  const tab = window.open("about:blank", "_blank") ?? undefined;
  // The page must not lead this one elsewhere.
  if (tab) tab.opener = null;
  return tab;
}
