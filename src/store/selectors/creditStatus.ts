import { CreditStatus } from "@/library/constants/cars";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { map, record, text } from "@/library/Utils/shapes";
import { replaceStringPattern } from "@/library/Utils/template";
import { slConstant } from "./constants";
import { createSelector } from "./createSelector";
import { slCreditStatusList } from "./credit";
import { slScheduleStringData } from "./creditFlyer";

const Page = record({}, { icon: text, title: text, text, link: text, linkInsured: text });

/** What a bank has decided, in words that the server sets for each decision. */
const slRequestStatus = (bank: "pos" | "finara", alias: string) =>
  createSelector(
    [slConstant(alias, map(Page)), slCreditStatusList, slScheduleStringData],
    (pages = {}, requests, data) => {
      const { status = CreditStatus.none, sumInsured } = requests[bank] ?? {};
      const page = Object.hasOwn(pages, status) ? pages[status] : {};
      const fill = (template?: string) => replaceStringPattern(template, data);
      return {
        status,
        icon: page.icon,
        title: fill(page.title),
        text: fill(page.text),
        link: fill((sumInsured && page.linkInsured) || page.link),
      };
    },
  );

export const slPosCreditRequestStatus = slRequestStatus("pos", DictionaryAlias.CreditRequestPos);
export const slFinaraCreditRequestStatus = slRequestStatus("finara", DictionaryAlias.CreditRequestFinara);
export type CreditStatusInfo = ReturnType<typeof slPosCreditRequestStatus>;
