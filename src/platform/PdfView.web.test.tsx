import { render, screen } from "@testing-library/react";

test("Firefox's viewer shows the first page of a document without its bar", () => {
  const firefox = {
    pdfViewerEnabled: true,
    userAgent: "Mozilla/5.0 (X11; Linux x86_64; rv:153.0) Gecko/20100101 Firefox/153.0",
  };
  for (const [name, value] of Object.entries(firefox)) Object.defineProperty(navigator, name, { value });
  const { PdfPage }: typeof import("./PdfView.web") = require("./PdfView.web");
  if (!PdfPage) throw new Error("Firefox has a viewer");
  render(<PdfPage source={{ uri: "https://velora.example/a.pdf" }} />);
  expect(screen.getByTitle("https://velora.example/a.pdf").style.marginTop).toBe("-33px");
});
