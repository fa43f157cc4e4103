/*
 * Turns the form's dictionaries into what its controls offer: chips for a single choice, lines for
 * the pickers and options with their groups. The selectors read slFilterFieldValues and copy the
 * needed parts of each entry under the names that the controls use. A dictionary that is absent
 * gives an empty list, or for chips the first chip alone.
 */
import { I } from "@/library/I";
import { Theme } from "@/library/theme";
import { createSelector } from "@/store/selectors/createSelector";
import type { Dictionary, DictionaryRecord } from "@/store/slices";
import type { Choice, PickerItem } from "../types";
import { slFilterFieldValues } from "./form";

/**
 * One object shared by the three chip lists, where it stands ahead of the dictionary's entries.
 */
const ANY: Chip = { id: 0, text: I.text("Неважно") };

export interface Chip extends Choice {
  text: string;
}

/** Chips of which one is chosen, the first while none is. */
const slChips = (name: "steeringWheels" | "contactTypes" | "ownerCountTypes") =>
  createSelector(
    [(state: Parameters<typeof slFilterFieldValues>[0]) => slFilterFieldValues(state)[name]],
    (entries) => [
      ANY,
      ...Object.values(entries ?? {}).map(({ id = "", name: text = "", code }): Chip => ({ id, text, code })),
    ],
  );
export const slSteeringWheelsList = slChips("steeringWheels");
export const slContactTypesList = slChips("contactTypes");
export const slOwnerCountTypes = slChips("ownerCountTypes");

/** A line to tick. */
export interface ListItem extends PickerItem {
  title: string;
  /**
   * The kind of item, set by the selector and not read from the dictionary. It reaches analytics
   * with the rest of the item when a line is ticked.
   */
  type: string;
  /** Of a colour. */
  color?: string;
  /** Keeps a light colour visible. */
  borderColor?: string;
}

/**
 * The optional read adds fields that just some dictionaries have; without it, spreading undefined
 * adds nothing.
 */
const toItems = (
  entries: Dictionary | undefined,
  type: string,
  read?: (entry: DictionaryRecord) => Pick<ListItem, "color" | "borderColor">,
): ListItem[] =>
  Object.values(entries ?? {}).map((entry) => {
    // The defaults cover undefined fields, so id and title are present on each item.
    const { id = "", name: title = "", code } = entry;
    return { id, title, code, type, ...read?.(entry) };
  });

/**
 * The first argument names the dictionary, the second the type put on its items: "engineTypes"
 * gives items of type "engine".
 */
const slItems = (name: "transmissions" | "transmissionDrives" | "engineTypes" | "bodyTypes", type: string) =>
  createSelector([(state: Parameters<typeof slFilterFieldValues>[0]) => slFilterFieldValues(state)[name]], (entries) =>
    toItems(entries, type),
  );
export const slTransmissionList = slItems("transmissions", "transmission");
export const slTransmissionDrivesList = slItems("transmissionDrives", "transmissionDrive");
export const slCarEngineList = slItems("engineTypes", "engine");
export const slBodyList = slItems("bodyTypes", "body");

/**
 * Compared with the entry's code exactly, case included. A colour whose color_code is not a string
 * gets no color, and the picker then draws no swatch for it.
 */
const LIGHT = ["BEIGE", "WHITE"];
export const slColorList = createSelector([slFilterFieldValues], ({ colors }) =>
  toItems(colors, "color", ({ code = "", color_code }) => ({
    color: typeof color_code === "string" ? color_code : undefined,
    borderColor: LIGHT.includes(code) ? Theme.theme.color.GRAY_BORDER : undefined,
  })),
);

export interface OptionItem extends PickerItem {
  title: string;
  group_id?: number | string;
  group_name: string;
}

/**
 * A missing or null group name becomes an empty string, while group_id is passed on as it comes;
 * the cast does not convert it.
 */
export const slOptionList = createSelector([slFilterFieldValues], ({ options }) =>
  Object.values(options ?? {}).map(
    ({ id = "", name: title = "", group_id, group_name }): OptionItem => ({
      id,
      title,
      group_id: group_id as OptionItem["group_id"],
      group_name: String(group_name ?? ""),
    }),
  ),
);
