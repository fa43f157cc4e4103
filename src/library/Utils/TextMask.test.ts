import { TextMask } from "./TextMask";

const { type, getMaskedValue, unmaskedValue, isComplete } = TextMask;

it.each([
  // As typed, sign by sign.
  [type.phoneKavo, "8", ""],
  [type.phoneKavo, "9", "+7 (9"],
  [type.phoneKavo, "7", "+7"],
  [type.phoneKavo, "+7 (9516) 123", "+7 (951) 612-3"],
  [type.authPhone, "916x", "(916"],
  // In one piece: the country's 7 or the trunk's 8 is no part of the number.
  [type.phoneKavo, "9161234567", "+7 (916) 123-45-67"],
  [type.phoneKavo, "89161234567", "+7 (916) 123-45-67"],
  [type.phoneKavo, "+7+7 916 123-45-67", "+7 (916) 123-45-67"],
  [type.phoneKavo, "+7 (777) 123-45-67", "+7 (777) 123-45-67"],
  [type.phone, "8 (800) 555-35-35", "+7 800 555 35 35"],
  [type.authPhone, "+7 916 123-45-67", "(916) 123-45-67"],
  [type.authPhone, "8125550000", "(812) 555-00-00"],
  [type.countryPhone, "0000000000", "+7 (000) 000-00-00"],
  [type.date, "01021990", "01.02.1990"],
  [type.gosNumber, "а123вс77", "а 123 вс 77"],
  [type.gosNumber, "a1b23cd777", "a 123 cd 777"],
  ["00[-0]/0", "12/3", "12/3"],
  ["00[-0]/0", "123/4", "12-3/4"],
  [type.year, undefined, ""],
])("%s shows %s as %s", (mask, value, shown) => {
  expect(getMaskedValue(value, mask)).toBe(shown);
  expect(getMaskedValue(shown, mask)).toBe(shown);
});

it("takes out what was typed", () => {
  expect(unmaskedValue("+7 (916) 123-45-67", type.phoneKavo)).toBe("9161234567");
  expect(unmaskedValue("89161234567", type.phoneKavo)).toBe("9161234567");
  expect(unmaskedValue("4510 123456", "0000 000000")).toBe("4510123456");
});

it.each([
  [type.phoneKavo, "+7 (916) 123-45", false],
  [type.phoneKavo, "+7 (916) 123-45-67", true],
  [type.gosNumber, "a 123 bc 7", false],
  [type.gosNumber, "a 123 bc 77", true],
  [type.gosNumber, "a 123 bc 777", true],
  [type.email, "ivan.petrov@mail.example.ru", true],
  [type.email, '"ivan petrov"@[10.0.0.1]', true],
  [type.email, "ivan..petrov@mail.ru", false],
  [type.email, "ivan@mail", false],
  [type.email, "ivan@mail.ru, olga@mail.ru", false],
])("%s is complete with %s: %s", (mask, value, expected) => {
  expect(isComplete(value, mask)).toBe(expected);
});
