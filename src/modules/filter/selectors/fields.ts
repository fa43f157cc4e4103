/*
 * Describes the filter form as an ordered list of field records, each with the control that draws
 * it and what that control needs. The selector puts dictionary lists, chips, the credit limit,
 * access and config flags into one array, then drops the hidden fields and passes the titles
 * through I.text. The exported types are derived from that array, so an edit to a record also
 * changes what the controls are typed to accept.
 */
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { DEFAULT_MAX_MONTHLY_PAYMENT, geoRadiusList } from "@/library/constants/cars";
import { SearchFormClearType } from "@/library/constants/filter";
import { I } from "@/library/I";
import { images } from "@/library/theme";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { Config } from "@/services/Config";
import { slConfigUpdate } from "@/store/selectors/config";
import { createSelector } from "@/store/selectors/createSelector";
import { slAccess, slCreditLimitPotential } from "@/store/selectors/user";
import {
  slBodyList,
  slCarEngineList,
  slColorList,
  slContactTypesList,
  slOwnerCountTypes,
  slSteeringWheelsList,
  slTransmissionDrivesList,
  slTransmissionList,
} from "./choices";
import { slAgeList, slIsCreditField } from "./form";

const EVENT = ANALYTICS_EVENT_TYPE;
/**
 * What the picker fields show while nothing is ticked.
 */
const ANY = "Неважно";

/** A slider's values as text; the largest one stands for "and more". */
const label =
  (unit: string, maximum: number) =>
  ([from, to]: readonly number[]): string =>
    `${formatNumber(from, " ")} – ${formatNumber(to, " ")}${to === maximum ? "+" : ""} ${unit}`;

/**
 * Shaped for the picker, which reads clear.name and clear.type. The event's name is shared by the
 * pickers, and type tells which one was cleared.
 */
const clearing = (type: SearchFormClearType) => ({ clear: { name: EVENT.SEARCH_FORM_CLEAR, type } });

/**
 * An amount of 0 falls back to the default payment for the placeholder and gives no hint; any
 * other amount appears in both. The no-break spaces join the three parts, so a line cannot break
 * between the number and the words next to it.
 */
const creditTexts = (amount: number) => {
  const shown = formatNumber(amount || DEFAULT_MAX_MONTHLY_PAYMENT);
  const hint = ["Вам предодобрен кредит с платежом до", shown, "₽/мес"].join(NO_BREAK_SPACE);
  return { placeholder: String(shown), hint: amount ? hint : undefined };
};

/**
 * Flags are read from Config and not from the store. That is why slConfigUpdate is among the
 * selector's inputs although its value is not used: a change of it makes the fields, and with them
 * the flags, be computed again.
 */
const flag = (name: string) => Config.checkFlag(name);

/** The fields of the form from top to bottom: what draws each, and what it offers. */
export const slFilterFieldsConfig = createSelector(
  [
    createSelector(
      [slTransmissionList, slBodyList, slCarEngineList, slTransmissionDrivesList, slColorList],
      (transmissions, bodies, engines, drives, colors) => ({ transmissions, bodies, engines, drives, colors }),
    ),
    slSteeringWheelsList,
    slContactTypesList,
    slOwnerCountTypes,
    slCreditLimitPotential,
    slIsCreditField,
    slAccess,
    slConfigUpdate,
  ],
  (items, wheels, sellers, owners, { amount }, isCreditField, hasAccess) => {
    // The const assertion below keeps each name and type as a literal; without it they would widen
    // to string and FieldOf could not tell the fields apart. A new picker also needs an entry
    // under its name in SELECTION_EVENTS.
    const fields = [
      { name: "region", type: "region" },
      { name: "radius", type: "scrolled-radio-old", title: "Радиус поиска", items: geoRadiusList },
      { name: "age", type: "scrolled-radio", items: slAgeList(), analyticsEvent: EVENT.SEARCH_USED_OR_NEW },
      { name: "brand", type: "brand", title: "Марка и модель" },
      {
        name: "year",
        type: "betweenValue",
        title: "Год",
        words: ["с", "до"],
        maxLength: 4,
        digits: "",
        analyticsEvent: EVENT.SEARCH_YEAR,
      },
      {
        name: "price",
        type: "betweenValue",
        title: "Цена",
        words: ["от", "до"],
        maxLength: 11,
        digits: " ",
        textInputSuffix: "₽",
        analyticsEvent: EVENT.SEARCH_COST,
      },
      {
        name: "credit",
        type: "switchWithInput",
        isShown: isCreditField,
        switchTitle: "Хочу купить в кредит",
        inputTitle: "Ежемесячный платеж",
        ...creditTexts(amount),
        textInputPrefix: "до ",
        textInputSuffix: "₽",
        icon: images.IC_CREDIT_PERCENT_WHITE,
        background: "#E1FAF5",
        analyticsEvent: EVENT.SEARCH_CREDIT,
      },
      {
        name: "transmission",
        type: "picker",
        title: "Коробка",
        items: items.transmissions,
        placeholder: ANY,
        analyticsEvents: clearing(SearchFormClearType.Transmission),
      },
      {
        name: "body",
        type: "picker",
        title: "Тип кузова",
        items: items.bodies,
        placeholder: ANY,
        analyticsEvents: clearing(SearchFormClearType.BodyType),
      },
      {
        name: "engine",
        type: "picker",
        title: "Двигатель",
        items: items.engines,
        placeholder: ANY,
        analyticsEvents: clearing(SearchFormClearType.Engine),
      },
      {
        name: "transmissionDrive",
        type: "picker",
        title: "Привод",
        items: items.drives,
        placeholder: ANY,
        analyticsEvents: clearing(SearchFormClearType.TransmissionDrive),
      },
      {
        name: "mileage",
        type: "rangeSlider",
        title: "Пробег",
        minValue: 0,
        maxValue: 500_000,
        step: 10_000,
        formatLabel: label("км", 500_000),
        analyticsEvent: EVENT.SEARCH_KM,
      },
      {
        name: "noMileageInRussia",
        type: "switch",
        isShown: flag("isShowNoMileageInRussiaInFilter"),
        title: "Без пробега по РФ",
        analyticsEvent: EVENT.SEARCH_HAS_NO_MILEAGE_IN_RUSSIA,
      },
      {
        // The filter has cubic centimetres, the slider litres.
        name: "engineCapacity",
        type: "rangeSlider",
        title: "Объём двигателя",
        minValue: 0,
        maxValue: 10_000,
        step: 1,
        // A filter value of 2500 becomes 2.5 on the slider. The label works in litres as well, so
        // its maximum is 10, which is maxValue / 1000. The two have to change together, or the "+"
        // at the upper end is lost: 0 and 10 read "0 – 10+ л".
        convertInValue: (value: number) => value / 1000,
        // Has to stay the inverse of the line above, 2.5 back to 2500, or a value would shift on
        // its way through the slider.
        convertOutValue: (value: number) => value * 1000,
        formatLabel: label("л", 10),
        analyticsEvent: EVENT.SEARCH_ENGINE_CAPACITY,
      },
      {
        name: "power",
        type: "rangeSlider",
        title: "Мощность",
        minValue: 0,
        maxValue: 500,
        step: 10,
        formatLabel: label("лс", 500),
        analyticsEvent: EVENT.SEARCH_POWER,
      },
      {
        name: "color",
        type: "picker",
        title: "Цвет кузова",
        items: items.colors,
        placeholder: ANY,
        analyticsEvents: clearing(SearchFormClearType.Color),
      },
      { name: "rudder", type: "scrolled-radio", title: "Руль", items: wheels, analyticsEvent: EVENT.SEARCH_WHEEL },
      {
        name: "contactType",
        type: "scrolled-radio",
        title: "Продавец",
        items: sellers,
        analyticsEvent: EVENT.SEARCH_SELLER_TYPE,
      },
      {
        name: "ownerCountType",
        type: "scrolled-radio",
        title: "Владельцев по ПТС",
        items: owners,
        analyticsEvent: EVENT.SEARCH_OWNER_COUNT,
      },
      {
        name: "isVeloraCar",
        type: "switch",
        isShown: hasAccess && flag("isShowVeloracarSwitcherInFilter"),
        title: "Автомобиль от Велора",
        icon: images.IC_FILTER_VELORA,
        analyticsEvent: EVENT.SEARCH_VELORA_CAR,
      },
      {
        name: "hasVideo",
        type: "switch",
        isShown: flag("isShowVideoSwitcherInFilter"),
        title: "Только с видео",
        analyticsEvent: EVENT.SEARCH_HAS_VIDEO,
      },
      {
        name: "hasWarranty",
        type: "switch",
        isShown: flag("isShowWarrantySwitcherInFilter"),
        title: "На гарантии",
        analyticsEvent: EVENT.SEARCH_HAS_WARRANTY,
      },
    ] as const;
    // A field without isShown stays; one that has it stays only while it is true. The title is
    // replaced in a copy, and fields without a title, such as region and age, pass through as they
    // are. Other texts, such as switchTitle and placeholder, are handed on as written.
    return fields
      .filter((field) => !("isShown" in field) || field.isShown)
      .map((field) => ("title" in field ? { ...field, title: I.text(field.title) } : field));
  },
);

/**
 * The union of the field records, taken from the selector's result. FieldOf narrows it by type:
 * "picker" leaves transmission, body, engine, transmissionDrive and color.
 */
export type FilterFieldConfig = ReturnType<typeof slFilterFieldsConfig>[number];
/** The field that a kind of control draws. */
export type FieldOf<Type extends FilterFieldConfig["type"]> = Extract<FilterFieldConfig, { type: Type }>;
