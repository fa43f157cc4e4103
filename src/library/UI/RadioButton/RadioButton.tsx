import { Kavo, type KavoProps } from "./Kavo";
import { Simple, type SimpleProps } from "./Simple";
import type { RadioItem } from "./types";

export type RadioButtonProps<T extends RadioItem> =
  ({ kavo: true } & KavoProps<T>) | ({ kavo?: false } & SimpleProps<T>);

/** A choice among a few items: large rows, or a grid of chips. */
export function RadioButton<T extends RadioItem>(props: RadioButtonProps<T>) {
  if (props.kavo) {
    const { kavo: _kind, ...rest } = props;
    return <Kavo {...rest} />;
  }
  const { kavo: _kind, ...rest } = props;
  return <Simple {...rest} />;
}
