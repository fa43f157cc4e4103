import { ClientTokenType, RestV2 } from "@/api";
import { type Link, linkText } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { ChatContext } from "@/library/constants/chat";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { log } from "@/library/log";
import { fromDataToString } from "@/library/Utils/urls";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import type { Action } from "@/store/types";

/** Without a connection the tag soon waits for the network, which costs less than to try again and again. */
const FIRST_ATTEMPT = 3;

function tagLead(tag?: string): void {
  RestV2.request("tagCreditLead", { tag, tokens: [ClientTokenType.JWT] }, {}, FIRST_ATTEMPT).catch((error) =>
    log("@func", "setLeadTag err:", error),
  );
}

function openCreditChat(): void {
  const query = fromDataToString({ context_id: ChatContext.credit });
  void Deeplink.onLinking(`https://${Config.config.other.clientDomain}/chat${query}`);
}

/** The bank's app sends a user who is to talk about a loan. The lead is his once he has a name. */
const onInitNivuLeadDeeplink: Action<Link> = (link, func) => async (dispatch) => {
  const scenario = linkText(link, "scenario");
  const lead = `nivu_${scenario}`;
  void clickstreamEvents.onSendLead({ point: PointApp.link, place: PlaceApp.fromPartner, info: lead });
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.EXTERNAL_LEAD, { type: lead });
  const tag = { id: "setLeadTag", callback: () => tagLead(scenario) };
  void dispatch(func.entername.setActionForSuccessEnterName(tag, func));
  const from = `from_nivu_${scenario ?? "empty"}`;
  void dispatch(func.kavoid.onExecuteWithAuthCheck({ from, isNameRequired: false, onSuccess: openCreditChat }, func));
};

export const leadFlowActions = { onInitNivuLeadDeeplink };

declare module "@/store/methods" {
  interface MethodRegistry {
    leadFlow: typeof leadFlowActions;
  }
}
