import { getMethods } from "@/store/methods";
import { FILTER_OPEN_LIST_CAR } from "./filter/types";
import { screens } from "./screens";

const names = `search story suggest filter favorites listcar subsearchedit infocar delivery profile kavoid entername
  accountnotconfirmed deactivateaccount outdatedaccount blockedinput captcha listchat chat adsubmission adList offers
  wallet creditRating lowCreditRating noCreditRating creditHint insurePaymentSuccess personalization orderInfo
  secondCallForm report reports onboarding popup rating ratingFeedback tutorial tesla chery news polls
  pollsSuccessModal carselection carBuyback promoOffers sellAuto info forceupdate toast videoviewer fileviewer gallery
  pdfviewer offline tools agreements webview youtubeVideo`.split(/\s+/);

const withoutOwnGroup = `ratingFeedback accountnotconfirmed blockedinput pollsSuccessModal carselection lowCreditRating
  noCreditRating creditHint promoOffers`.split(/\s+/);

const groupsOfParts = `accountNotConfirmed blockedinputinfo carSelection ratingSuccessModal favoritesAds
  favoritesSearches filterMainScreen filterGeoList filterOptionList StepCheckVinV2 StepAddData StepAddOption
  StepAddCity StepAddPrice StepAddPhoto StepAddDescription StepPreview List AddMessage AddOption enterSmsCode
  accountConfirm kavoIdConfirm leadFlow`.split(/\s+/);

test("every screen has its component, and loading them registers every group but the app's own", () => {
  expect(Object.keys(screens).sort()).toEqual(names.sort());
  expect(Object.values(screens)).not.toContain(undefined);
  expect(screens.ratingFeedback).toBe(screens.rating);

  const groups = [...names.filter((name) => !withoutOwnGroup.includes(name)), ...groupsOfParts];
  expect(groups).toHaveLength(74);
  expect(Object.keys(getMethods()).sort()).toEqual(groups.sort());
});

test("one type string holds a Cyrillic letter that looks Latin", () => {
  expect(FILTER_OPEN_LIST_CAR).toBe("Filter/FILTER_OPEN_LIST_\u0421AR");
});
