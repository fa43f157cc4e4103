import { toBlocks } from "./contentBlocks";

const flyer = { id: "sale" };
const nothing = expect.not.objectContaining({ tooltip: expect.anything() });

test.each<[string, object, unknown]>([
  ["TITTLE", { title: "Цена", align: "center" }, { title: "Цена", align: "center" }],
  ["TITLE", { title: "Цена", tooltipTitle: "" }, nothing],
  [
    "TITLE",
    { title: 5, tooltipDescription: "Без доплат" },
    { title: "5", tooltip: { tooltipDescription: "Без доплат" } },
  ],
  ["BUTTON", { title: "Дальше", isClosed: true }, { isClosed: true, btnStyle: { marginHorizontal: 0 } }],
  ["BUTTON", { padding: 8, link: "/chat" }, { link: "/chat", btnStyle: { marginHorizontal: 8 } }],
  ["FLYER", { flyer: "from the server", isShow: true }, { flyer, isShow: true }],
  [
    "SEPARATOR",
    { type: "line", height: "m", size: 2 },
    { type: "SEPARATOR", typeSeparator: "line", height: 12, size: 2 },
  ],
])("the block %s %j", (type, value, read) => {
  const groupValue = { type: "bottom", id: "actions", background: "#fff", style: "marginTopSmall" };
  const described = { type, value: { id: 1, style: "marginTopLarge", remoteConfig: "isAd", ...value }, groupValue };
  const [block] = toBlocks([described], flyer);
  expect(block).toMatchObject({
    type,
    id: "1",
    style: "marginTopLarge",
    remoteConfig: "isAd",
    groupType: "bottom",
    groupId: "actions",
    groupBackground: "#fff",
    groupStyle: "marginTopSmall",
  });
  expect(block).toEqual(read === nothing ? nothing : expect.objectContaining(read as object));
});

test("what can't be drawn disappears, and the rest keeps its order", () => {
  const blocks = [
    { type: "HINT" },
    { type: "MAP", value: {} },
    { value: { title: "?" } },
    null,
    "text",
    { type: "IMAGE" },
  ];
  expect(toBlocks(blocks).map(({ type }) => type)).toEqual(["HINT", "IMAGE"]);
});
