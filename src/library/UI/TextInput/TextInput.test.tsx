import { act, fireEvent, render, screen } from "@testing-library/react";
import { createRef } from "react";
import { TextMask } from "@/library/Utils/TextMask";
import { Platform } from "@/services/Platform";
import { type KitTextInputProps, TextInput, type TextInputHandle } from "./TextInput";

function setUp(props: KitTextInputProps) {
  const told: string[] = [];
  const ref = createRef<TextInputHandle>();
  render(<TextInput ref={ref} {...props} onChangeText={(value) => told.push(value)} />);
  const field = screen.getByRole<HTMLInputElement>("textbox");
  /** Leaves the field as the user would, "|" being his caret, and tells how it is then. */
  const edit = (text: string, key = "") => {
    const caret = text.includes("|") ? text.indexOf("|") : text.length;
    const value = text.replace("|", "");
    fireEvent.keyDown(field, { key });
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value")?.set?.call(field, value);
    field.setSelectionRange(caret, caret);
    fireEvent(field, new Event("input", { bubbles: true }));
    const place = field.selectionEnd ?? 0;
    return `${field.value.slice(0, place)}|${field.value.slice(place)}`;
  };
  return { edit, field, told, handle: () => ref.current };
}

const price: KitTextInputProps = { keyboardType: "numeric", digits: " ", maxLength: 11 };
const phone: KitTextInputProps = { keyboardType: "phone-pad", mask: TextMask.type.phoneKavo };

it.each<[string, KitTextInputProps, string[], string, string]>([
  ["groups thousands", price, ["1", "12", "123", "1234"], "1 234|", "1234"],
  ["keeps the place in the middle", price, ["1234567", "1 29|34 567"], "12 9|34 567", "12934567"],
  ["puts a deleted separator back behind the caret", price, ["1234", "1|234"], "1| 234", "1234"],
  ["refuses more than fits", price, ["999999999", "999 999 9991"], "999 999 999|", "999999999"],
  ["takes digits only", price, ["12a-3"], "123|", "123"],
  ["drops zeros in front", price, ["007"], "7|", "7"],
  [
    "keeps every digit of a long number",
    { keyboardType: "numeric" },
    ["40817810099910004312"],
    "40817810099910004312|",
    "40817810099910004312",
  ],
  [
    "keeps the zeros of a date",
    { keyboardType: "numeric", mask: TextMask.type.date },
    ["01021990"],
    "01.02.1990|",
    "01.02.1990",
  ],
  ["holds the bound", { ...price, maxValue: 500000 }, ["600000"], "500 000|", "500000"],
  ["writes a decimal point", { keyboardType: "decimal-pad", maxValue: 10 }, ["2,5"], "2.5|", "2.5"],
  ["takes one decimal point", { keyboardType: "decimal-pad" }, ["1.5.5"], "1.55|", "1.55"],
  ["holds the bound of decimals", { keyboardType: "decimal-pad", maxValue: 10 }, ["12,5"], "10|", "10"],
  [
    "deletes over a fixed sign",
    phone,
    ["9161234567", "+7 (916)|123-45-67", "+7 (916| 123-45-67"],
    "+7 (916|) 123-45-67",
    "+7 (916) 123-45-67",
  ],
  ["doesn't show the 8 before a number", phone, ["8", "9"], "+7 (9|", "+7 (9"],
  [
    "doesn't show it where only mobile numbers are asked for, however often it is typed",
    { mask: TextMask.type.authPhone },
    ["8", "8"],
    "|",
    "",
  ],
  ["shows the 8 of a city behind it", phone, ["8", "8", "+7 (81"], "+7 (81|", "+7 (81"],
  [
    "takes no digit more than a full mask has",
    phone,
    ["8125550000", "+7 (8512|) 555-00-00"],
    "+7 (812|) 555-00-00",
    "+7 (812) 555-00-00",
  ],
  [
    "drops the country's digit as soon as the next one shows what it was",
    { mask: TextMask.type.authPhone },
    ["7", "(79"],
    "(9|",
    "(9",
  ],
  ["keeps the 7 of a number from Kazakhstan", { mask: TextMask.type.authPhone }, ["7", "(77"], "(77|", "(77"],
])("%s", (_what, props, edits, shown, value) => {
  const { edit, told } = setUp(props);
  expect(edits.map((text) => edit(text)).at(-1)).toBe(shown);
  expect(told.at(-1)).toBe(value);
});

it("on iOS a deleted separator takes the digit before it along", () => {
  jest
    .spyOn(Platform, "PlatformType", "get")
    .mockReturnValue({ ...Platform.PlatformType, isIos: true, isAndroid: false });
  const { edit } = setUp({ ...price, initValue: "12345" });
  expect(edit("12|345", "Backspace")).toBe("1| 345");
  jest.restoreAllMocks();
});

it("shows a value kept outside before its own", () => {
  const onChange = jest.fn();
  const { edit, field, handle } = setUp({ initValue: "own", input: { value: "", onChange } });
  expect(field.value).toBe("");
  edit("new");
  expect(onChange).toHaveBeenCalledWith("new");
  expect([field.value, handle()?.getValue()]).toEqual(["", "new"]);
  act(() => handle()?.clear());
  expect([onChange.mock.lastCall, handle()?.getValue()]).toEqual([[""], ""]);
});

it("fills an empty field that gets the focus", () => {
  const { field, told } = setUp({ valueOnFocus: "+7" });
  fireEvent.focus(field);
  expect([field.value, told]).toEqual(["+7", ["+7"]]);
  fireEvent.focus(field);
  expect(told).toHaveLength(1);
});

it("takes the focus by itself, but not from a field that the user has gone to meanwhile", () => {
  jest.useFakeTimers();
  const show = (key: string) => (
    <>
      <TextInput aria-label="other" />
      <TextInput key={key} autoFocus aria-label={key} />
    </>
  );
  const field = (name: string) => screen.getByRole("textbox", { name });
  const { rerender } = render(show("new"));
  for (const [key, pressed, focused] of [
    ["first", undefined, "first"],
    ["second", "other", "other"],
    // It stands behind now: nobody types in it.
    ["third", undefined, "third"],
  ] as const) {
    rerender(show(key));
    if (pressed) act(() => field(pressed).focus());
    act(() => void jest.advanceTimersByTime(500));
    expect(document.activeElement).toBe(field(focused));
  }
  jest.useRealTimers();
});
