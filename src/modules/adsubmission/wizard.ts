import { createContext, useContext } from "react";
import type { EventName } from "@/library/constants/analytics";
import type { AdWizardStep } from "./types";

/** The steps of a new ad in their order, and what stands above each. */
export const STEPS = {
  checkVin: "Госномер или VIN",
  addData: "Данные об авто",
  addOption: "Опции",
  addCity: "Город продажи",
  addPrice: "Цена",
  addPhoto: "Фото автомобиля",
  addDescription: "Описание",
  preview: "Предпросмотр объявления",
} as const;
export type StepName = keyof typeof STEPS;
export const STEP_NAMES = Object.keys(STEPS) as StepName[];

/** How far an ad can come, and where it goes on then. */
const ROAD = {
  "": "checkVin",
  vin: "checkVin",
  data: "addData",
  option: "addOption",
  city: "addCity",
  price: "addPrice",
  photo: "addPhoto",
  description: "addDescription",
  preview: "preview",
} satisfies Record<AdWizardStep, StepName>;
export const stepOf = (reached: AdWizardStep): StepName => ROAD[reached];

const ORDER = Object.keys(ROAD);
/** Whether one step lies behind another, and by more than so many. */
export const isFurther = (step: AdWizardStep, than: AdWizardStep, by = 0): boolean =>
  ORDER.indexOf(step) > ORDER.indexOf(than) + by;

export interface PickerItem {
  id: string;
  title: string;
  /** It can be seen, but not chosen; the comment says why. */
  isNotValid?: boolean;
  notValidComment?: string;
  /** Of the car, as styles write it. */
  color?: string;
  borderColor?: string;
}

/** What opens over the steps. */
export interface WizardRoutes {
  /** Choices for one field of the form. */
  list: {
    listType: "brand" | "model" | "generation" | "year" | "body" | "engine" | "color" | "stateStatus";
    title: string;
    /** The id of what was chosen before. */
    selected?: string;
    onSelect(item: PickerItem): void;
    /** Told when something was pressed that can't be chosen. */
    analyticsEventError?: EventName;
  };
  doc: Record<never, never>;
  messageForModerator: Record<never, never>;
}

export interface StepParams {
  /** The step was opened from the preview, and leads back to it. */
  prevScreen?: "preview";
}

/** The wizard around a step. */
export interface Wizard {
  /** A finished ad is edited: each step is opened from the preview and has a header of its own. */
  isEdit: boolean;
  /** Of the step in which it is asked. */
  params: StepParams;
  goTo(step: StepName, params?: StepParams): void;
  open<Name extends keyof WizardRoutes>(route: Name, params: WizardRoutes[Name]): void;
  /** Closes the route, or the step that the preview has opened. */
  back(): void;
  close(): void;
}

export const WizardContext = createContext<Wizard | undefined>(undefined);

export function useWizard(): Wizard {
  const wizard = useContext(WizardContext);
  if (!wizard) throw new Error("A step of an ad is drawn outside of the wizard");
  return wizard;
}
