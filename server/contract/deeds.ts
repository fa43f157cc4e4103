import type { Answer, Contract } from "./answer";

/** Nobody reads what these answer when they have done what they were asked: a record, an empty list, or just true. */
const done: Answer = { whole: {}, forms: { "": [[], true] } };

const names = `
  addFavoriteCar removeFavoriteCar updateSearchSub deleteSearchSub readSearchSub createCarComplaint
  adPublish adUnpublish adDeleteCar saveLeadPersonalInfo tagCreditLead addDataNivuLead
  updateUserInfo updateUserGeo updateUserSettingsV2 deleteUserV2 addTabNumber feedback
  addDevice unregisterDevice disableDevicePush readNews rateMultipleNews startContext switchOff addChatDelayCall
  clickstreamAddEvents clickstreamAddEvent clickstreamLinkDeviceWithSubject
`;

export const deeds: Contract = {
  ...Object.fromEntries(
    names
      .trim()
      .split(/\s+/)
      .map((name) => [name, done]),
  ),
  updateDraft: { whole: {}, forms: { "": [[]] } },
};
