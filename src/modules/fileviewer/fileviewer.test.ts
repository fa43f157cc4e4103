import { File } from "@/library/File";
import { PDFVIEWER_OPEN } from "@/modules/pdfviewer/types";
import { makeTestStore } from "@/start/testStore";
import { actionsOf } from "@/store/useActions";

test("a document is named by the end of its link, also where the configuration names that in full", async () => {
  const openDocFile = jest.spyOn(File, "openDocFile").mockResolvedValue(undefined);
  const opened: unknown[] = [];
  const { fileviewer, pdfviewer } = actionsOf(
    makeTestStore({ nav: ({ type, payload }) => void (type === PDFVIEWER_OPEN && opened.push(payload)) }),
  );
  const infoUrl = { url: "https://velora.example/docs/offer.xls?v=2", ending: "", parameters: {}, isInApp: true };
  await fileviewer.onInitDeeplink({ infoUrl });
  await pdfviewer.onInitDeeplink({ infoUrl });
  expect(openDocFile).toHaveBeenCalledWith(infoUrl.url, "offer.xls");
  expect(opened).toEqual([{ title: "offer.xls", source: { uri: infoUrl.url } }]);
});
