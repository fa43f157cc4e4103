import { act, fireEvent, render, screen } from "@testing-library/react";
import type { ComponentType } from "react";
import { RestV2 } from "@/api";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import { infocarActions } from "../../actions";
import type { ServiceRequest } from "../../types";
import { CardHostContext } from "../host";
import { DeliveryRow } from "./DeliveryRow";
import { ExpertInspectionRow } from "./ExpertInspectionRow";
import { OptionsRow } from "./OptionsRow";
import { VinCheckRow } from "./VinCheckRow";

const asked: ServiceRequest[] = [];
const car = { id: 1, uuid: "a", is_published: true, price: 1000, brand: "Лада", modification: "1.6&send_message=Да" };

const host = { scrollTo() {}, holdScroll() {}, openBuyout() {}, openCreditModal() {}, showToast() {} };

/** The rows of a card, with constants of the server. */
function draw(Rows: ComponentType[], constants: Record<string, object>, openCar: object = car) {
  const constantsSupport = Object.fromEntries(Object.entries(constants).map(([alias, value]) => [alias, { value }]));
  const store = makeTestStore();
  restoreSlices(store, { searcher: { openCar }, dictionaries: { constantsSupport } });
  render(
    <StoreProvider store={store}>
      <CardHostContext value={host}>
        {Rows.map((Row) => (
          <Row key={Row.name} />
        ))}
      </CardHostContext>
    </StoreProvider>,
  );
  return { change: (next: object) => act(() => void restoreSlices(store, { searcher: { openCar: next } })) };
}

beforeEach(() => {
  asked.length = 0;
  registerGroupMethods("infocar", {
    ...infocarActions,
    onRequestInfo: (request: ServiceRequest) => async () => void asked.push(request),
  });
});
afterEach(() => jest.restoreAllMocks());

describe("the free report", () => {
  const constants = { "widget.check_vin": { price: 299 } };
  const isWaiting = () => screen.queryByLabelText("Загрузка") !== null;
  const hasAnswer = () => screen.queryByText("Данные о владельцах") !== null;

  test("is awaited for the car that is shown, and only once; a failed one leaves questions", async () => {
    const fail: Record<string, () => void> = {};
    const request = jest.spyOn(RestV2, "request").mockImplementation(((_name: string, { uuid }: { uuid: string }) => {
      return new Promise((_resolve, reject) => {
        fail[uuid] = () => reject({ ok: false });
      });
    }) as never);
    const { change } = draw([VinCheckRow], constants);
    change({ ...car, price: 5 });
    expect([isWaiting(), hasAnswer()]).toEqual([true, false]);
    change({ ...car, uuid: "b" });
    expect(request.mock.calls.map(([, params]) => params)).toEqual([{ uuid: "a" }, { uuid: "b" }]);
    await act(async () => fail.a());
    expect([isWaiting(), hasAnswer()]).toEqual([true, false]);
    await act(async () => fail.b());
    expect([isWaiting(), hasAnswer()]).toEqual([false, true]);
  });

  test("isn't awaited for a car without an id", () => {
    draw([VinCheckRow], constants, { ...car, uuid: undefined });
    expect([isWaiting(), hasAnswer()]).toEqual([false, true]);
  });
});

test("orders of a report and of an inspection hold each other back for two seconds", () => {
  jest.spyOn(RestV2, "request").mockReturnValue(new Promise(() => {}) as never);
  const now = jest.spyOn(Date, "now");
  draw([VinCheckRow, ExpertInspectionRow], { "widget.check_vin": { price: 1 }, "widget.car_inspection": { price: 2 } });
  const pressAt = (time: number, name: string) => {
    now.mockReturnValue(1e13 + time);
    fireEvent.click(screen.getByText(name));
  };
  pressAt(0, "Заказать");
  pressAt(1500, "Заказать отчет");
  pressAt(3000, "Заказать отчет");
  pressAt(5100, "Заказать отчет");
  expect(asked).toEqual([{ type: "Vin" }, { type: "Inspection" }]);
});

describe("a button of the delivery", () => {
  const days = {
    type: "SLIDER",
    field: "days",
    title: "Срок",
    init: 3,
    min: 1,
    max: 9,
    step: 1,
    unit: { 1: "день", 2: "дня", 5: "дней" },
  };
  const press = (button: object, change?: string) => {
    draw([DeliveryRow], { "widget.delivery2": { blocks: [days, { type: "BUTTON", title: "Далее", ...button }] } });
    if (change) fireEvent.change(screen.getByLabelText("Срок", { selector: "input" }), { target: { value: change } });
    fireEvent.click(screen.getByText("Далее"));
  };

  test("says what the slider stands at, rather than to open its link", () => {
    const onLinking = jest.spyOn(Deeplink, "onLinking");
    // biome-ignore lint/suspicious/noTemplateCurlyInString: the server's own placeholder
    const messg = "Доставьте за ${days}";
    press({ messg, link: "https://v" });
    expect(asked.map(({ customMsg }) => customMsg)).toEqual(["Доставьте за 3 дня"]);
    expect(onLinking).not.toHaveBeenCalled();
  });

  test("opens its link with what is known of the car and the slider", () => {
    const onLinking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue(undefined as never);
    const report = jest.spyOn(Analytics, "customEvent");
    const link_params = { sum: "price", term: "days", src: "app", name: "brand", of: "modification" };
    press({ link: "https://v/d", link_params, params_multiplier: { price: 2 }, event: "delivery" }, "7");
    expect(onLinking).toHaveBeenCalledWith("https://v/d?sum=2000&term=7&src=app&name=Лада&of=1.6%26send_message=Да");
    expect(report).toHaveBeenCalledWith("delivery", expect.objectContaining({ carPrice: 1000, brand: "Лада" }));
  });
});

test("equipment unfolds group by group below what the moderator says of it", () => {
  const review_data = { option_groups: { message: " Уточните " } };
  const rejected = { ...car, isAd: true, moderation_status: "done", last_review_result: "rejected", review_data };
  const options = [
    { group_name: "Комфорт", values: ["Люк", "Круиз-контроль"] },
    { group_name: "Обзор", values: [] },
  ];
  const { change } = draw([OptionsRow], {}, { ...rejected, options });
  screen.getByText("Уточните");
  const groups = () =>
    screen.getAllByRole("button").map((group) => [group.textContent, group.getAttribute("aria-expanded")]);
  fireEvent.click(screen.getByText("Комфорт"));
  expect(groups()).toEqual([
    ["Комфорт2", "true"],
    ["Обзор0", "false"],
  ]);
  change({ ...rejected, options: [] });
  expect(screen.queryByText("Уточните")).toBeNull();
});
