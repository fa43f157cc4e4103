import { Advertisement, Color, Picture } from "@/api/records";
import { CreditStatus } from "@/library/constants/cars";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { list, map, or, record, text } from "@/library/Utils/shapes";
import { replaceStringPattern } from "@/library/Utils/template";
import type { RootState } from "../types";
import { slAutoInfo, slOpenCar, slOpenCarOffers } from "./cars/openCar";
import { slConstant } from "./constants";
import { createSelector } from "./createSelector";
import { slCreditUserInfo } from "./credit";
import { slLoginType } from "./user";

/** What texts on the card of a car may name. */
export const slScheduleStringData = createSelector(
  [slLoginType, slCreditUserInfo, slAutoInfo, ({ promo }: RootState) => promo.currentPopupId, slOpenCarOffers],
  (loginType, { status, potential, creditLimitPotential }, autoInfo, currentPopupId, { isShow, creditOffers }) => {
    const rates = creditOffers.flatMap(({ interest_rate: rate }) => rate ?? []);
    return {
      loginType,
      creditStatus: status,
      openCar: { creditWidget: { isShow }, autoInfo },
      promo: { currentPopupId },
      credit: {
        creditStatus: status,
        creditPotential: potential,
        creditLimitPotential,
        minCreditRate: rates.reduce((lowest, rate) => (!lowest || rate < lowest ? rate : lowest), 0),
      },
    };
  },
);

const slFlyers = slConstant(
  DictionaryAlias.WidgetCreditFlyerV8,
  record(
    {},
    {
      types: list(
        record(
          { type: text },
          {
            // A rule that can't be read lets nobody pass.
            show: map(or(list(text), [])),
            title: text,
            text,
            btnText: text,
            toolTip: record({}, { text, link: text }),
            image: (value: unknown) => text(value) ?? Picture(value)?.url,
            colors: list(Color),
            event: text,
            advertisement: Advertisement,
          },
        ),
      ),
    },
  ),
);

/** The offer of a loan that fits the user and the open car, if there is one. */
export const slCreditFlyer = createSelector(
  [slFlyers, slCreditUserInfo, slScheduleStringData, (state: RootState) => slOpenCar(state).labels, slOpenCarOffers],
  (flyers, { status, potential, creditLimitPotential }, data, labels = [], { isShow, creditOffers }) => {
    const facts = new Map([
      ["creditRating", [potential]],
      ["creditLimitPotentialLevel", [creditLimitPotential.level ?? ""]],
      ["label", labels.map(({ code }) => code)],
      ["offerId", creditOffers.map(({ credit_offer_id: id }) => String(id))],
    ]);
    const found = flyers?.types?.find(
      ({ type, show = {} }) =>
        (status[type]?.status ?? CreditStatus.none) === CreditStatus.none &&
        Object.entries(show).every(([rule, allowed]) => facts.get(rule)?.some((fact) => allowed.includes(fact))),
    );
    if (!found || !isShow) return undefined;
    const { show: _rules, ...flyer } = found;
    const fill = (template?: string) => replaceStringPattern(template, data);
    return {
      ...flyer,
      title: fill(flyer.title),
      text: fill(flyer.text),
      btnText: fill(flyer.btnText),
    };
  },
);
