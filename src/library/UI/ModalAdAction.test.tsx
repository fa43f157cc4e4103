import { act, fireEvent, render, screen } from "@testing-library/react";
import { createRef } from "react";
import { AD_STATUS_TYPE } from "@/library/constants";
import { type AdActionHandle, type AdStatus, ModalAdAction } from "./ModalAdAction";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (text: string) => fireEvent.click(screen.getByText(text));
const rows = () => screen.getAllByRole("button").map((button) => button.textContent);

const REASONS = [
  { id: 1, type: "sold_here", title: "Продал" },
  { id: 2, type: "other", title: "Другая причина" },
];

function setUp(unpublishReasons = REASONS) {
  const ref = createRef<AdActionHandle>();
  const calls: unknown[][] = [];
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      void calls.push([name, ...args]);
  render(
    <ModalAdAction
      ref={ref}
      unpublishReasons={unpublishReasons}
      onOpenEditForm={note("edit")}
      onDeleteAd={note("delete")}
      onSendModeration={note("publish")}
      onUnpublishAd={note("unpublish")}
      onRequestClose={note("leave")}
    />,
  );
  const open = async (status: AdStatus) => {
    act(() => ref.current?.handleOpen("car", status));
    await pass(500);
  };
  return { calls, open };
}

it.each<[AdStatus, string[]]>([
  [AD_STATUS_TYPE.PUBLISHED, ["Редактировать", "Снять с публикации"]],
  [AD_STATUS_TYPE.UNPUBLISHED, ["Редактировать", "Опубликовать", "Удалить"]],
  [AD_STATUS_TYPE.REJECTED, ["Редактировать", "Удалить"]],
  [AD_STATUS_TYPE.BLOCKED, ["Удалить"]],
])("offers for the status %s: %j", async (status, offered) => {
  await setUp().open(status);
  expect(rows()).toEqual(offered);
});

it("without reasons a published ad can only be edited", async () => {
  await setUp([]).open(AD_STATUS_TYPE.PUBLISHED);
  expect(rows()).toEqual(["Редактировать"]);
});

it("asks for the reason and sends its code; the next opening starts with the actions", async () => {
  const { calls, open } = setUp();
  await open(AD_STATUS_TYPE.PUBLISHED);
  press("Снять с публикации");
  press("Другая причина");
  expect(calls).toEqual([["unpublish", { type: "other", id: "car" }]]);
  await open(AD_STATUS_TYPE.PUBLISHED);
  expect(rows()).toContain("Редактировать");
});

it("acts once, however often it is pressed, and edits when the sheet has gone", async () => {
  const { calls, open } = setUp();
  await open(AD_STATUS_TYPE.UNPUBLISHED);
  press("Редактировать");
  press("Удалить");
  await pass(399);
  expect([calls, screen.queryByRole("dialog")]).toEqual([[], null]);
  await pass(1);
  expect(calls).toEqual([["edit", { id: "car" }]]);

  await open(AD_STATUS_TYPE.UNPUBLISHED);
  fireEvent.click(screen.getByTestId("backdrop"));
  await pass(500);
  expect(calls.slice(1)).toEqual([["leave"]]);
});
