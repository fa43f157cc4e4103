type Text = string | null | undefined;

/** Which documents of a car were checked, for the app's own HTML renderer. */
export function htmlDocumentVerified(licence?: Text, passport?: Text, certificate?: Text): string {
  const sections = [
    ["Права проверены", licence],
    ["ПТС проверен", passport],
    ["СТС проверено", certificate],
  ].map(([heading, text]) =>
    text
      ? `<div class="marginTopNormal marginBottomMini"><row><h2>${heading}</h2><span>${text}</span></row></div>`
      : "",
  );
  const intro = "<span> Мы провели проверку следующих документов по данному автомобилю:</span>";
  return `<div class="paddingHor">${intro}${sections.join("")}</div>`;
}

/** A text with its hint below it as the smallest heading. */
export function markdownToolTip(text?: Text, hint?: Text): string | undefined {
  return hint ? `${text || ""} \n \n ###### ${hint}` : text || undefined;
}
