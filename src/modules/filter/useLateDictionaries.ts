import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useSelector } from "react-redux";
import type { FormStore } from "@/library/UI/Form";
import { isEqualObject } from "@/library/Utils/objects";
import type { RootState } from "@/store/types";
import { NAMED_KEYS, PLACE_KEYS } from "./selectors/form";
import type { FilterFormValues } from "./types";

/** The form can show these only once their dictionaries are there. */
const LOOKED_UP = [
  ...["region", "radius", "brand", "rudder", "contactType", "ownerCountType"],
  ...["color", "option", "body", "engine", "transmission", "transmissionDrive"],
  // Until then these pass through the form as they are.
  ...[...NAMED_KEYS, ...PLACE_KEYS],
];

const slFilter = ({ searcher }: RootState) => searcher.filter;

/**
 * A form that opens before the dictionaries have come lacks what they name, and would take it out of the search. So the
 * fields that the user hasn't touched get it later. `search` is the search that the form was made from, read anew.
 */
export function useLateDictionaries(form: FormStore<FilterFormValues>, search: FilterFormValues, onFill: () => void) {
  const filter = useSelector(slFilter);
  const [edited] = useState(filter);
  const last = useRef(search);
  const fill = useEffectEvent(() => {
    const before = last.current;
    const { values } = form.get();
    const late = LOOKED_UP.filter(
      (name) => values[name] === before[name] && !isEqualObject(search[name], before[name]),
    );
    if (late.length === 0) return;
    for (const name of late) form.change(name, search[name]);
    last.current = { ...before, ...Object.fromEntries(late.map((name) => [name, search[name]])) };
    onFill();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is read anew when the dictionaries change
  useEffect(() => {
    if (filter === edited) fill();
  }, [search, filter, edited]);
}
