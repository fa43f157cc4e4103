import { lazyScreen } from "@/library/screens";
import { bind } from "@/store/bind";
import { pdfviewerActions } from "./actions";

declare module "@/store/methods" {
  interface MethodRegistry {
    pdfviewer: typeof pdfviewerActions;
  }
}

export const PdfviewerScreen = bind(() => ({}), pdfviewerActions, "pdfviewer")(lazyScreen(() => import("./Screen")));
