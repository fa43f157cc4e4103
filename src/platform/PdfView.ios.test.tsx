import { render } from "@testing-library/react";
import { links } from "./links";

interface MockPage {
  onShouldStartLoadWithRequest(request: { url: string; navigationType: string }): boolean;
}
const mockPage = jest.fn((_page: MockPage) => null);
jest.mock("react-native-webview", () => ({ WebView: mockPage }));

const { PdfView } = jest.requireActual<typeof import("./PdfView.ios")>("./PdfView.ios.tsx");

test("an iPhone leaves a document's links to the system, and sends no form of a page in its place", () => {
  const open = jest.spyOn(links, "open").mockResolvedValue();
  render(<PdfView source={{ uri: "https://a.ru/1.pdf" }} />);
  const [[{ onShouldStartLoadWithRequest: mayLoad }]] = mockPage.mock.calls;
  const kinds = ["other", "click", "formsubmit", "formresubmit"];
  expect(kinds.map((navigationType) => mayLoad({ url: `https://a.ru/${navigationType}`, navigationType }))).toEqual([
    true,
    false,
    false,
    false,
  ]);
  expect(open.mock.calls).toEqual([["https://a.ru/click"]]);
});
