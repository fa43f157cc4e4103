import { render, screen } from "@testing-library/react";

const mockPdf = Object.assign(new Blob(), { slice: () => ({ text: async () => "%PDF-1.4" }) });
jest.mock("./files.web", () => ({ loadFile: async () => mockPdf }));

test("Firefox's viewer shows the first page of a document without its bar", async () => {
  Object.assign(URL, { createObjectURL: () => "blob:a", revokeObjectURL: () => undefined });
  const firefox = {
    pdfViewerEnabled: true,
    userAgent: "Mozilla/5.0 (X11; Linux x86_64; rv:153.0) Gecko/20100101 Firefox/153.0",
  };
  for (const [name, value] of Object.entries(firefox)) Object.defineProperty(navigator, name, { value });
  const { PdfPage }: typeof import("./PdfView.web") = require("./PdfView.web");
  if (!PdfPage) throw new Error("Firefox has a viewer");
  render(<PdfPage source={{ uri: "https://velora.example/a.pdf" }} />);
  expect((await screen.findByTitle("https://velora.example/a.pdf")).style.marginTop).toBe("-33px");
});
