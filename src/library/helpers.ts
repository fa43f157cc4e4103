import { createAction, waitForAction } from "@/store/actions";
import * as catalogue from "./Utils/catalogue";
import * as dates from "./Utils/dates";
import * as guards from "./Utils/guards";
import * as lists from "./Utils/lists";
import * as messages from "./Utils/messages";
import * as numbers from "./Utils/numbers";
import * as objects from "./Utils/objects";
import * as promo from "./Utils/promo";
import * as status from "./Utils/status";
import * as template from "./Utils/template";
import * as text from "./Utils/text";
import * as timing from "./Utils/timing";
import * as trees from "./Utils/trees";
import * as urls from "./Utils/urls";
import * as view from "./Utils/view";
import * as webLinks from "./Utils/webLinks";

/** All helpers in one record. Modules of the app import the few that they need from where they live. */
export const Utils = {
  ...catalogue,
  ...dates,
  ...lists,
  ...messages,
  ...numbers,
  ...objects,
  ...promo,
  ...status,
  ...template,
  ...text,
  ...timing,
  ...trees,
  ...urls,
  ...view,
  ...webLinks,
  // Its `isObject` takes the place of the one among the objects.
  ...guards,
  createAction,
  waitForAction,
};
