import { ClientTokenType, type RequestParams, RestV2 } from "@/api";
import { type Link, linkText } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { defaultGeoRadius } from "@/library/constants/cars";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { log } from "@/library/log";
import { number } from "@/library/Utils/shapes";
import { fromDataToString } from "@/library/Utils/urls";
import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";

type Lead = RequestParams<"addDataNivuLead">;
/** What a bank's link says of the loan and its car. */
type Loan = Omit<Lead, "case">;

function sendLead(lead: Lead): void {
  RestV2.request("addDataNivuLead", { tokens: [ClientTokenType.JWT], ...lead }).catch((error) =>
    log("@func", "offers.sendLead err", error),
  );
}

/** Tells analytics whose link has brought the user, and when in the life of a loan. */
function reportPartner(partner: "finara" | "nivu", stage: string): void {
  const info = `${partner}_${stage}`;
  void clickstreamEvents.onSendLead({ point: PointApp.link, place: PlaceApp.fromPartner, info });
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.EXTERNAL_LEAD, { type: info });
}

/** Money as a link names it: 1e999 is a number too, but not an amount. */
function amount(value: unknown): number | undefined {
  const read = number(value);
  return read !== undefined && read >= 0 && Number.isFinite(read) ? read : undefined;
}

const readLoan: Action<Link, Promise<Loan>> = (link, func) => async (dispatch) => {
  const car = {
    partnerBrand: linkText(link, "brand"),
    partnerModel: linkText(link, "model"),
    partner: "finara",
  };
  const { parameters } = link.infoUrl;
  return {
    ...(await dispatch(func.search.onGetCatalogByPartnerCar(car, func))),
    creditAmount: amount(parameters.credit_amount ?? parameters.creditAmount),
    downPayment: amount(parameters.down_payment ?? parameters.downPayment),
  };
};

/** Cars that the money is enough for, near the user: of the chosen model, or in the filter when none is known. */
async function openCars(loan: Loan, isWanted: () => boolean): Promise<void> {
  const { brandId, modelId, creditAmount = 0, downPayment = 0 } = loan;
  const city = await RestV2.request("getCurrentCity").catch(() => undefined);
  if (!isWanted()) return;
  const search = {
    price_to: creditAmount + downPayment || undefined,
    ...(city && { city_id: [city.id], geo_distance: defaultGeoRadius.value }),
  };
  const { urlsFilter, urlsSeoSearch } = Config.config.deeplink.linking;
  const isCarKnown = brandId !== undefined || modelId !== undefined;
  const page = Deeplink.getNavigationUrl(isCarKnown ? urlsSeoSearch : urlsFilter);
  const catalog = [{ brand_id: brandId, model_id: modelId === undefined ? undefined : [modelId] }];
  if (page) void Deeplink.onLinking(page + fromDataToString(isCarKnown ? { catalog, ...search } : search));
}

function openCreditChat(): void {
  const { creditChat } = Config.config.deeplink.link;
  if (creditChat) void Deeplink.onLinking(creditChat, { is_show_onboarding: false, is_require_auth: true });
}

function openBuyback(): void {
  const page = Deeplink.getNavigationUrl(Config.config.deeplink.linking.urlsCarBuyback);
  if (page) void Deeplink.onLinking(page, { is_show_onboarding: false });
}

/** A popup explains what comes next; its button leads there. */
const explain = (id: string, callback: () => void) => () => {
  const page = Deeplink.getNavigationUrl(Config.config.deeplink.linking.urlsPopup);
  if (page) void Deeplink.onLinking(page + fromDataToString({ id }), { callback });
  else callback();
};

interface BankLink {
  flag: "isFinaraLeadCreditAwait" | "isFinaraLeadCreditApprove" | "isFinaraLeadCreditUnapprove";
  stage: Lead["case"];
  /** Stands for an amount that the link lacks. */
  noAmount?: number;
  goOn(loan: Loan, isWanted: () => boolean): unknown;
}

/** The bank sends the user here while it decides, and when it has decided. */
const onBankLink =
  ({ flag, stage, noAmount, goOn }: BankLink): Action<Link, Promise<boolean>> =>
  (link, func) =>
  async (dispatch, getState) => {
    if (!Config.config.boolean[flag]) return false;
    const isSameUser = watch(getState);
    const isWanted = watch(getState, { screen: true });
    const { creditAmount = noAmount, downPayment = noAmount, ...car } = await dispatch(readLoan(link, func));
    const loan = { ...car, creditAmount, downPayment };
    if (!isSameUser()) return true;
    sendLead({ ...loan, case: stage });
    reportPartner("finara", stage);
    if (isWanted()) await goOn(loan, isWanted);
    return true;
  };

export const onInitDeeplinkFinaraAwait = onBankLink({
  flag: "isFinaraLeadCreditAwait",
  stage: "creditawait",
  noAmount: 0,
  goOn: openCars,
});
export const onInitDeeplinkFinaraApprove = onBankLink({
  flag: "isFinaraLeadCreditApprove",
  stage: "creditapproved",
  goOn: explain("car_select_from_nivu", openCreditChat),
});
export const onInitDeeplinkFinaraUnapprove = onBankLink({
  flag: "isFinaraLeadCreditUnapprove",
  stage: "creditunapproved",
  goOn: explain("car_buyback_from_nivu", openBuyback),
});

const explainIssued = explain("car_buy_and_select_from_nivu", openCreditChat);

export const onInitDeeplinkFinaraIssued: Action<Link, Promise<boolean>> = () => async () => {
  if (!Config.config.boolean.isFinaraLeadCreditIssued) return false;
  reportPartner("finara", "creditissued");
  explainIssued();
  return true;
};

/** The bank's app has sent somebody who is new here. */
export const onInitDeeplinkVeloraNewclient: Action<Link, Promise<boolean>> = () => async () => {
  if (!Config.config.boolean.isFinaraLeadVeloraNewclient) return false;
  sendLead({ case: "newclient" });
  reportPartner("nivu", "newclient");
  return true;
};
