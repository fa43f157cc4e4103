import type { CreditFormBlock, CreditOfferForm } from "@/api";
import type {
  CreditFormBlockButtonLogicType,
  CreditFormBlockHintLogicType,
  CreditFormBlockInfoDynamicLogicType,
} from "@/api/enums";
import { I } from "@/library/I";
import { colors } from "@/library/theme";
import { getTextAlign } from "./align";
import { MONTHS, TERM } from "./formValues";
import {
  type BlockState,
  type CreditBlockView,
  type CreditFormGroup,
  type CreditFormView,
  GROUPS,
  type GroupId,
} from "./formView";

type DynamicInfo = keyof typeof CreditFormBlockInfoDynamicLogicType;
const SUM: DynamicInfo = "CREDIT_FORM_BLOCK_INFO_DYNAMIC_LOGIC_TYPE_CREDIT_SUM";
const PERCENT: DynamicInfo = "CREDIT_FORM_BLOCK_INFO_DYNAMIC_LOGIC_TYPE_PERCENT";
export const MONTHLY_PAYMENT: DynamicInfo = "CREDIT_FORM_BLOCK_INFO_DYNAMIC_LOGIC_TYPE_MONTHLY_PAYMENT";
const CONFIRM: keyof typeof CreditFormBlockButtonLogicType =
  "CREDIT_FORM_BLOCK_BUTTON_LOGIC_TYPE_CONFIRM_CREDIT_REQUEST";
const DISCLAIMER: keyof typeof CreditFormBlockHintLogicType = "CREDIT_FORM_BLOCK_HINT_LOGIC_TYPE_FORM_DISCLAIMER";

type Part<Name extends keyof CreditFormBlock> = NonNullable<CreditFormBlock[Name]>;
/** A block as it is drawn, and the group in which it stands. */
type Placed = [GroupId, CreditBlockView];

function convertState(state: Part<"hint">["state"]): BlockState | "hide" {
  if (state === "CREDIT_FORM_BLOCK_STATE_ENABLE") return "enable";
  return state === "CREDIT_FORM_BLOCK_STATE_DISABLE" ? "disable" : "hide";
}

function readSlider(state: BlockState, part: Part<"slider">): Placed {
  const { logicType = "", title = "", declination = "", step, value, minValue, maxValue } = part;
  const inUnits = (amount?: number) => (amount || 1) / (logicType === TERM ? MONTHS : 1);
  const slider: CreditBlockView = {
    blockType: "slider",
    logicType,
    state,
    title,
    declination: declination.split(",").map((word) => word.trim()),
    step: step || 1,
    value: inUnits(value),
    minValue: inUnits(minValue),
    maxValue: inUnits(maxValue),
  };
  return ["sliders", slider];
}

/** The block is there for as long as one of its products is. */
function readSwitches({ logicType = "", additionalProducts }: Part<"switch">): Placed | undefined {
  const items = (additionalProducts?.items ?? []).map(
    ({ productCode = "", state, title = "", value = false, monthPayment = "", profit, tooltip }) => ({
      productId: productCode,
      state: convertState(state),
      title,
      value,
      monthPayment,
      profit,
      tooltip,
    }),
  );
  if (items.every((item) => item.state === "hide")) return undefined;
  return ["productSwitches", { blockType: "switch", logicType, state: "enable", items }];
}

function readButton(state: BlockState, part: Part<"button">, hasFailed: boolean): Placed | undefined {
  const { logicType = "", title = "", hint, message, handleType } = part;
  if (logicType !== CONFIRM) return undefined;
  // Nobody asks for a loan whose figures he doesn't see.
  if (hasFailed) return ["mainButton", failure()];
  const isSelf = handleType === "CREDIT_FORM_BLOCK_BUTTON_HANDLE_TYPE_SELF_REQUEST";
  const button: CreditBlockView = {
    blockType: "button",
    logicType,
    state,
    title,
    hint,
    message: message || I.text("Заявка на кредит"),
    handleType: isSelf ? "self_request" : "chat_request",
  };
  return ["mainButton", button];
}

const failure = (): CreditBlockView => ({
  blockType: "infoDynamic",
  logicType: "error",
  state: "enable",
  title: I.text("Не удалось загрузить расчет"),
  titleColor: colors.TEXT,
  text: "",
  alignment: "center",
});

function readLabels(state: BlockState, { logicType = "", labels = [] }: Part<"labels">): Placed {
  const read = labels.map(({ code = "", title = "", icon, backgroundColor, tooltip }) => ({
    code,
    title,
    icon,
    backgroundColor: backgroundColor || undefined,
    tooltip,
  }));
  return ["label", { blockType: "labels", logicType, state, labels: read }];
}

function readHint(state: BlockState, part: Part<"hint">): Placed | undefined {
  const { logicType = "", text, textColor, background, alignment: given } = part;
  if (!text) return undefined;
  const alignment = getTextAlign(given);
  const hint: CreditBlockView = {
    blockType: "hint",
    logicType,
    state,
    text,
    textColor,
    backgroundColor: background,
    alignment,
  };
  return [logicType === DISCLAIMER ? "disclaimer" : "info", hint];
}

function readInfo(state: BlockState, part: Part<"info">): Placed {
  const { logicType = "", title, text, textColor, icon, background, alignment = "center" } = part;
  const info: CreditBlockView = {
    blockType: "info",
    logicType,
    state,
    title,
    text,
    textColor,
    icon,
    backgroundColor: background,
    alignment: getTextAlign(alignment),
  };
  return ["info", info];
}

function readInfoDynamic(state: BlockState, part: Part<"infoDynamic">): Placed | undefined {
  const { logicType = "", title = "", text = "", textColor, crossoutText, styleTypeApp, alignment, tooltip } = part;
  if (logicType === SUM) return undefined;
  const isMain = logicType === PERCENT || logicType === MONTHLY_PAYMENT;
  const info: CreditBlockView = {
    blockType: "infoDynamic",
    logicType,
    state,
    title,
    text,
    textColor,
    crossoutText,
    styleTypeApp: isMain && styleTypeApp !== "row" ? "column" : "row",
    alignment: getTextAlign(alignment),
    tooltip,
  };
  return [isMain ? "infoRow" : "info", info];
}

/** Nothing for what is hidden, or unknown to this app. */
function convertBlock(block: CreditFormBlock, hasFailed: boolean): Placed | undefined {
  const { slider, button, labels, hint, info, infoDynamic } = block;
  /** Reads a part that is there and isn't hidden. */
  const shown = <P extends Part<"hint">>(
    part: P | undefined,
    read: (state: BlockState, part: P) => Placed | undefined,
  ) => {
    const state = convertState(part?.state);
    return part && state !== "hide" ? read(state, part) : undefined;
  };
  switch (block.blockType) {
    case "CREDIT_FORM_BLOCK_BLOCK_TYPE_SLIDER":
      return shown(slider, readSlider);
    case "CREDIT_FORM_BLOCK_BLOCK_TYPE_SWITCH":
      return block.switch && readSwitches(block.switch);
    case "CREDIT_FORM_BLOCK_BLOCK_TYPE_BUTTON":
      return shown(button, (state, part) => readButton(state, part, hasFailed));
    case "CREDIT_FORM_BLOCK_BLOCK_TYPE_LABELS":
      return shown(labels, readLabels);
    case "CREDIT_FORM_BLOCK_BLOCK_TYPE_HINT":
      return shown(hint, readHint);
    case "CREDIT_FORM_BLOCK_BLOCK_TYPE_INFO":
      return shown(info, readInfo);
    case "CREDIT_FORM_BLOCK_BLOCK_TYPE_INFO_DYNAMIC":
      // After a failure the figures are those of other values.
      return hasFailed ? undefined : shown(infoDynamic, readInfoDynamic);
    default:
      return undefined;
  }
}

interface Surroundings {
  /** The form fills a screen of its own: what ends it stands still below. */
  isLanding: boolean;
  /** The last calculation has failed. */
  hasFailed: boolean;
}

/** What is drawn of a server's form. */
export function convertForm(form: CreditOfferForm, { isLanding, hasFailed }: Surroundings): CreditFormView {
  const placed = (form.blocks ?? [])
    .map((block) => convertBlock(block, hasFailed))
    .filter((block) => block !== undefined);
  const stylesOf = (groupId: GroupId): CreditFormGroup["mobileStyles"] => {
    if (groupId === "infoRow") return ["row"];
    return isLanding && (groupId === "mainButton" || groupId === "disclaimer") ? ["bottomPanel"] : [];
  };
  const groups = GROUPS.map((groupId) => ({
    groupId,
    blocks: placed.filter(([group]) => group === groupId).map(([, block]) => block),
    mobileStyles: stylesOf(groupId),
  }));
  return {
    formId: form.id ?? 0,
    title: form.title ?? "",
    groups: groups.filter(({ blocks }) => blocks.length > 0),
    offerCode: form.offerCode,
    isDefaultOpenedGroup: Boolean(form.isDefaultOpenedGroup),
  };
}
