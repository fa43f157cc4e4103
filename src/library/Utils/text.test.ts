// biome-ignore-all lint/suspicious/noTemplateCurlyInString: these are the templates that the app fills itself
import { getKeyObject, htmlDocumentVerified, markdownToolTip, replaceStringPattern } from "./template";
import { capitalLetter, checkReg, firstLetterCaps, getDRZ, getNumberRegion, rusToLatin } from "./text";

const car = {
  price: 1234567.5,
  age: 3,
  oldAge: "3",
  none: null,
  model: { name: "Гранта", year: 2020, none: 0 },
  list: [{ deep: "в списке" }],
  tricky: "$& ${age}",
};

test.each([
  ["${price} ₽", "1\u00a0234\u00a0567,5 ₽"],
  ["${age} ${age/лет/pYear}, ${age/лет/pYearGenitivus}", "3 года, лет"],
  ["${oldAge/лет/pYear} ${age/лет/constructor}", "лет лет"],
  ["${name} ${model.year} ${deep} ${year}", "Гранта 2\u00a0020 в списке 2\u00a0020"],
  ["[${none}${absent}${model}${constructor}${__proto__}]", "[]"],
  ["${tricky}", "$& ${age}"],
  ["${age} and ${open", "3 and ${open"],
  ["", ""],
])("replaceStringPattern fills %p", (template, expected) => {
  expect(replaceStringPattern(template, car)).toBe(expected);
});

test("a template is left alone without data, is empty when filling fails, and takes no time when long", () => {
  expect(replaceStringPattern("${age}", {})).toBe("${age}");
  const broken = Object.defineProperty({}, "age", {
    enumerable: true,
    get() {
      throw new Error("no value");
    },
  });
  expect(replaceStringPattern("${age}", broken)).toBe("");
  expect(replaceStringPattern("${".repeat(200_000), car)).toHaveLength(400_000);
});

test.each([
  ["none", null],
  ["model.name", "Гранта"],
  ["absent.model.gone.year", 2020],
  ["absent.gone", car],
  ["none.more", null],
  ["toString", undefined],
])("getKeyObject finds %p", (path, expected) => {
  expect(getKeyObject(car, path)).toBe(expected);
});

test("shapes of texts", () => {
  expect(["  Привет Мир ", "Ёжик_(мал)", "«Й» й Объезд", undefined].map(rusToLatin)).toEqual([
    "privet-mir",
    "ejik-mal",
    '"y"-i-obezd',
    "",
  ]);
  expect([firstLetterCaps("лАДА"), firstLetterCaps(null)]).toEqual(["ЛАДА", ""]);
  expect(["лАДА", "преображенская-ОРЛОВА", undefined].map(capitalLetter)).toEqual([
    "Лада",
    "Преображенская-Орлова",
    "",
  ]);
  expect([getDRZ("A123BC77"), getDRZ(""), getNumberRegion("495"), getNumberRegion("")]).toEqual([
    "A 123 BC | 77",
    "",
    "8495",
    "80000000",
  ]);
  expect([checkReg("video/mp4", "video/*"), checkReg("a", "b"), checkReg("a", "(")]).toEqual([true, false, false]);
});

test("rich texts hold what is given", () => {
  expect(htmlDocumentVerified("да", "", "тоже")).toBe(
    '<div class="paddingHor"><span> Мы провели проверку следующих документов по данному автомобилю:</span>' +
      '<div class="marginTopNormal marginBottomMini"><row><h2>Права проверены</h2><span>да</span></row></div>' +
      '<div class="marginTopNormal marginBottomMini"><row><h2>СТС проверено</h2><span>тоже</span></row></div></div>',
  );
  expect([markdownToolTip("a"), markdownToolTip("a", "b"), markdownToolTip(undefined, "b"), markdownToolTip()]).toEqual(
    ["a", "a \n \n ###### b", " \n \n ###### b", undefined],
  );
});
