import { act, render, screen } from "@testing-library/react";
import { Text } from "react-native";
import { prepareRecyclerList, RecyclerList, type RecyclerListProps } from ".";

/** The list's package comes translated, and asks for the phone's toolkit. */
jest.mock("react-native", () => jest.requireActual("react-native-web"));

interface City {
  id: string;
  type?: string;
}

/** The test page measures nothing; here everything is as high as a row. */
const height = jest.spyOn(HTMLElement.prototype, "clientHeight", "get").mockReturnValue(40);
const width = jest.spyOn(HTMLElement.prototype, "clientWidth", "get").mockReturnValue(300);
afterAll(() => {
  height.mockRestore();
  width.mockRestore();
});

const rowRenderer = jest.fn((type: string | number, { id }: City, index: number) => (
  <Text>{`${index} ${id} ${type}`}</Text>
));
const drawn = () => rowRenderer.mock.calls.map(([, { id }, index]) => `${index} ${id}`);

const list = (props: Partial<RecyclerListProps<City>>) => (
  <RecyclerList
    rowRenderer={rowRenderer}
    getLayoutTypeForIndex={typeOf}
    setLayoutForType={rowSize}
    renderAheadOffset={400}
    {...props}
  />
);
const typeOf = (index: number) => (index % 2 ? "odd" : "even");
const rowSize: RecyclerListProps<City>["setLayoutForType"] = (_type, size) =>
  Object.assign(size, { width: 300, height: 40 });

async function open(props: Partial<RecyclerListProps<City>>) {
  const shown = render(list(props));
  await act(async () => undefined);
  return {
    update: async (next: Partial<RecyclerListProps<City>>) => {
      rowRenderer.mockClear();
      shown.rerender(list(next));
      await act(async () => undefined);
    },
  };
}

/** Its package is large: reading it may take a busy machine longer than a test has. */
beforeAll(() => prepareRecyclerList(), 120_000);
beforeEach(() => rowRenderer.mockClear());

const [omsk, tomsk, perm]: City[] = [{ id: "Омск" }, { id: "Томск" }, { id: "Пермь" }];

test("positions count the header row, which has an id like all others", async () => {
  const getStableId = jest.fn(({ id }: City) => id);
  await open({ data: [omsk, tomsk, perm], getStableId, renderHeader: () => <Text>Шапка</Text> });
  await screen.findByText(/Пермь/);
  expect(screen.getAllByText(/./).map(({ textContent }) => textContent)).toEqual([
    "Шапка",
    "1 Омск odd",
    "2 Томск even",
    "3 Пермь odd",
  ]);
  expect(getStableId.mock.calls.map(([{ id }]) => id)).toContain("mainHeader");
});

test("a new list draws only the rows that changed, and one changed in place draws nothing", async () => {
  const data = [omsk, tomsk];
  const { update } = await open({ data });
  expect(new Set(drawn())).toEqual(new Set(["0 Омск", "1 Томск"]));

  data.push(perm);
  await update({ data });
  expect(drawn()).toEqual([]);
  await update({ data: [omsk, { id: "Тверь" }, perm] });
  expect(new Set(drawn())).toEqual(new Set(["1 Тверь", "2 Пермь"]));
  await update({ data: [{ ...omsk }, { id: "Псков" }, perm], isItemChanged: (before, now) => before.id !== now.id });
  expect(new Set(drawn())).toEqual(new Set(["1 Псков"]));
});

test("only the rows near the visible part are there, and an empty list shows its own content without a header", async () => {
  const data = Array.from({ length: 1000 }, (_, index) => ({ id: String(index) }));
  const { update } = await open({ data });
  await screen.findByText(/^10 /);
  expect(screen.getAllByText(/even|odd/).length).toBeLessThan(60);
  await update({ data: [], renderHeader: () => <Text>Шапка</Text>, renderEmpty: () => <Text>Пусто</Text> });
  expect(screen.getAllByText(/./).map(({ textContent }) => textContent)).toEqual(["Пусто"]);
});
