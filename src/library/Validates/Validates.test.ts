import { Validates, type Validator, validatorCombiner } from ".";

const V = Validates;
const email = "anna.k-1@mail.ru";

test.each<[string, Validator, string, unknown[], unknown[]]>([
  ["required", V.required, "Required", ["a", 1, []], [0, false, "", null, undefined]],
  ["isTrue", V.isTrue, "notTrue", [true], [false]],
  ["minLength", V.minLength(3), "Length should be greater than 3", ["abc", 123], ["ab", "", 12, null, [1, 2, 3]]],
  ["validateEmail", V.validateEmail, "notEmail", [email, `пишите ${email}!`], ["a@b", "@b.c", "", null]],
  [
    "validateEmailTop",
    V.validateEmailTop,
    "notEmail",
    [email, "ANNA@MAIL.RU", '"a b"@x.ru', "a@[127.0.0.1]", "a@b-c.d.ru"],
    [`x ${email}`, "a..b@c.ru", "a@b.c", "a@b", "a@b.рф", "", 5],
  ],
  [
    "validateEmailSub",
    V.validateEmailSub,
    "notEmail",
    [email, "a@почта.рф", `${"a".repeat(94)}@b.ru`],
    ["a@b.c", "a@b.info1", "a@b-c.ru", `${"a".repeat(95)}@b.ru`, ""],
  ],
  ["hardPas", V.hardPas, "need have hard", ["Passw0rd", "ab,Passw0rd"], ["Passw0r", "passw0rd", "Aa1,aaaaaaaa", ""]],
  ["compare", V.compare("1"), "not compare", ["1"], [1, ""]],
  ["moreThan", V.moreThan(10), "not more than", [11, "10.5"], [10, "x", null, {}]],
  ["fromTo", V.fromTo(10, 20), "not more than", [20, "11"], [10, 21, "x"]],
  ["related", V.related([0, "a"]), "need any values", ["", "b"], []],
  ["related to nothing", V.related(), "need any values", ["b"], ["", null]],
  ["requiredNotNull", V.requiredNotNull, "Required", ["10", "a"], [5, "000", " 0 ", "", null]],
  [
    "requiredNumAndNotNull",
    V.requiredNumAndNotNull,
    "Required",
    [{ value: "0,5" }, { value: 5 }],
    [{ value: "000" }, { value: "a" }, {}, undefined, null],
  ],
  ["requiredNotNullable", V.requiredNotNullable, "Required", [0, "", false], [null, undefined]],
  ["withoutNotValidField", V.withoutNotValidField, "isNotValid", [{}, undefined], [{ isNotValid: true }]],
  [
    "validateName",
    V.validateName,
    "notValidName",
    ["Anna", "Фёдор Ильич", "Римский-Корсаков"],
    ["Anna1", " Anna", "-", ""],
  ],
  ["validatePhone", V.validatePhone, "notValidPhone", ["+7 (999) 123-45-67", 79991234567], ["9991234567", "", null]],
  ["validateDate", V.validateDate, "notValidDate", ["31.02.2020"], ["1.02.2020", "31.02.2020 ", "", null]],
  [
    "validateDriverLicense",
    V.validateDriverLicense,
    "notValidateDriverLicense",
    ["99 00 123456"],
    ["99 00 12345", undefined],
  ],
])("%s", (_name, validate, error, good, bad) => {
  expect(good.map(validate)).toEqual(good.map(() => undefined));
  expect(bad.map(validate)).toEqual(bad.map(() => error));
});

test("validateNameSub tells whether the name is Russian and short enough", () => {
  const names = ["Анна-Мария", "Ёлкина", "Anna", "", null, "а".repeat(249), "а".repeat(250)];
  expect(names.map(V.validateNameSub)).toEqual([true, true, false, false, false, true, false]);
});

test("several validators give their first error and ask no further", () => {
  const last = jest.fn();
  const validate = validatorCombiner(V.required, V.validateName, last);
  expect(["", "Anna1"].map(validate)).toEqual(["Required", "notValidName"]);
  expect(last).not.toHaveBeenCalled();
  expect(validate("Anna")).toBeUndefined();
});

test("no text is too long, and no value too strange, for any validator", () => {
  const texts = ["a", "Aa", "1", "a.", '"@', '"a', "a@", "@a.", " ", "а-"].map((part) => `${part.repeat(100_000)}\n`);
  const strange = [Symbol("a"), Object.create(null), { toString: null }, [Symbol("a")], 10n, () => 1, { value: {} }];
  const { minLength, compare, moreThan, fromTo, related, ...plain } = V;
  const all = [...Object.values(plain), minLength(3), compare(1), moreThan(1), fromTo(1, 2), related()];
  const ask = () => [...texts, ...strange].flatMap((value) => all.map((validate) => validate(value)));
  expect(ask).not.toThrow();
});
