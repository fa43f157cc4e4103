import { createAction, waitForAction } from "@/store/actions";
import { Buffer } from "./Utils/Buffer";
import * as calls from "./Utils/calls";
import * as dates from "./Utils/dates";
import * as encoding from "./Utils/encoding";
import * as guards from "./Utils/guards";
import * as keyCase from "./Utils/keyCase";
import * as lists from "./Utils/lists";
import * as numbers from "./Utils/numbers";
import * as objects from "./Utils/objects";
import * as promo from "./Utils/promo";
import * as richText from "./Utils/richText";
import * as status from "./Utils/status";
import * as template from "./Utils/template";
import * as text from "./Utils/text";
import { timeZone } from "./Utils/timeZone";
import * as timing from "./Utils/timing";
import * as trees from "./Utils/trees";
import * as urls from "./Utils/urls";
import * as view from "./Utils/view";

/** All helpers in one record. Modules of the app import the few that they need from where they live. */
export const Utils = {
  ...calls,
  ...dates,
  timeZone,
  ...encoding,
  ...keyCase,
  ...lists,
  ...numbers,
  ...objects,
  ...promo,
  ...richText,
  ...status,
  ...template,
  ...text,
  ...timing,
  ...trees,
  ...urls,
  ...view,
  // Its `isObject` takes the place of the one among the objects.
  ...guards,
  Buffer,
  createAction,
  waitForAction,
};
