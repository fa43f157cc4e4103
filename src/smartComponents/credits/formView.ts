/** A form as it is drawn. */
export interface CreditFormView {
  formId: number;
  title: string;
  groups: CreditFormGroup[];
  offerCode?: string;
  isDefaultOpenedGroup: boolean;
}

/** In the order in which they stand. */
export const GROUPS = ["label", "sliders", "productSwitches", "info", "infoRow", "mainButton", "disclaimer"] as const;
export type GroupId = (typeof GROUPS)[number];

export interface CreditFormGroup {
  groupId: GroupId;
  blocks: CreditBlockView[];
  mobileStyles: ("row" | "column" | "bigMarginTop" | "bottomPanel")[];
  title?: string;
  tooltip?: Tip;
  backgroundColor?: string;
}

export type CreditBlockView =
  SliderBlock | SwitchBlock | ButtonBlock | LabelsBlock | HintBlock | InfoBlock | InfoDynamicBlock | BannerBlock;

interface Tip {
  text?: string;
  link?: string;
}

export type BlockState = "enable" | "disable";

interface Common<Type> {
  blockType: Type;
  /** What the block is about, by the server's name. The choices of a form are kept under it. */
  logicType: string;
  state: BlockState;
}

export interface SliderBlock extends Common<"slider"> {
  title: string;
  /** The unit for one, for a few and for many. */
  declination: string[];
  /** A term is in years. */
  value: number;
  minValue: number;
  maxValue: number;
  step: number;
}

export interface Product {
  productId: string;
  state: BlockState | "hide";
  title: string;
  value: boolean;
  monthPayment: string;
  profit?: string;
  tooltip?: Tip;
}

export interface SwitchBlock extends Common<"switch"> {
  items: Product[];
}

export interface ButtonBlock extends Common<"button"> {
  title: string;
  hint?: string;
  /** Opens the chat with it. */
  message: string;
  handleType: "self_request" | "chat_request";
}

export interface LabelsBlock extends Common<"labels"> {
  labels: {
    code: string;
    title: string;
    icon?: string;
    textColor?: string;
    backgroundColor?: string;
    tooltip?: Tip;
  }[];
}

export interface HintBlock extends Common<"hint"> {
  alignment?: string;
  text: string;
  textColor?: string;
  backgroundColor?: string;
}

export interface InfoBlock extends Common<"info"> {
  alignment?: string;
  icon?: string;
  title?: string;
  text?: string;
  textColor?: string;
  backgroundColor?: string;
}

export interface InfoDynamicBlock extends Common<"infoDynamic"> {
  title: string;
  titleColor?: string;
  text: string;
  textColor?: string;
  crossoutText?: string;
  crossoutTextColor?: string;
  styleTypeApp?: "row" | "column";
  alignment?: string;
  tooltip?: Tip;
}

export interface BannerBlock extends Common<"banner"> {
  icon?: string;
  title: string;
  titleColor?: string;
  text?: string;
  textColor?: string;
  crossoutText?: string;
  crossoutTextColor?: string;
  backgroundColor?: string;
  backgroundImage?: string;
}

/** How events name a block. */
export const analyticsTag = ({ blockType, logicType }: CreditBlockView): string => `${blockType}/${logicType}`;
