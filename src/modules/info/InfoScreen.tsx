import { BindComponent } from "@/library/screens";
import { type BoundProps, bind } from "@/store/bind";
import { infoActions } from "./actions";
import { AddDocuments } from "./components/AddDocuments";
import { BlockSecurity } from "./components/BlockSecurity";
import { CompleteNewAd } from "./components/CompleteNewAd";
import { Onboarding } from "./components/Onboarding";
import { RequestError } from "./components/RequestError";
import { slInfo } from "./selectors";
import { InfoMode, type NoticeParams } from "./types";

export type InfoProps = BoundProps<ReturnType<typeof slInfo>, typeof infoActions>;

/** Lies over whatever the user looks at, and tells what happened there. */
function Info({ mod, ...props }: InfoProps & NoticeParams & { mod: string }) {
  switch (mod) {
    case InfoMode.adComplete:
      return <CompleteNewAd {...props} />;
    case InfoMode.error:
      return <RequestError {...props} />;
    case InfoMode.adAddDoc:
      return <AddDocuments {...props} />;
    case InfoMode.onboarding:
      return <Onboarding {...props} />;
    case InfoMode.blockSecurity:
      return <BlockSecurity {...props} />;
    default:
      return null;
  }
}

export const InfoScreen = bind(slInfo, infoActions, "info")(BindComponent(Info));

declare module "@/feature/screens" {
  interface Screens {
    info: typeof InfoScreen;
  }
}
