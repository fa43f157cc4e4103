import { fireEvent, render, screen } from "@testing-library/react";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import { infocarActions } from "../../actions";
import { CreditFlyerRow } from "./CreditFlyerRow";
import { GuaranteeRow } from "./GuaranteeRow";
import { KaskoRow } from "./KaskoRow";
import { SafeDealRow } from "./SafeDealRow";
import { TradeInRow } from "./TradeInRow";

let asked: unknown[] = [];
const note = (params: unknown) => async () => void asked.push(params);
const { boolean } = Config.config;

beforeEach(() => {
  asked = [];
  registerGroupMethods("infocar", { ...infocarActions, onRequestInfo: note, onOpenPromo: note });
  jest.replaceProperty(Config.config, "boolean", { ...boolean, isKasco: true, isSafeDeal: true });
});
afterEach(() => jest.restoreAllMocks());

/** All rows that offer something, as the card of this car has them. */
function draw(openCar: object, promo: object = {}) {
  const store = makeTestStore();
  restoreSlices(store, {
    searcher: { openCar: { id: 1, uuid: "a", is_published: true, ...openCar } },
    dictionaries: { constantsSupport: { "widget.kasco": { value: { cost: 39_000 } } } },
    promo,
  });
  const Rows = [CreditFlyerRow, GuaranteeRow, KaskoRow, TradeInRow, SafeDealRow];
  return render(
    <StoreProvider store={store}>
      {Rows.map((Row) => (
        <Row key={Row.name} />
      ))}
    </StoreProvider>,
  );
}

test("each service asks for itself, and a press within two seconds of another one for nothing", () => {
  const now = jest.spyOn(Date, "now");
  const pressAt = (time: number, name: string) => {
    now.mockReturnValue(1e13 + time);
    fireEvent.click(screen.getByText(name));
  };
  draw({ is_new: true, tradein: {} });
  draw({ contact_type: "private_person" });
  expect(screen.getByText("Trade-in")).toBeTruthy();
  pressAt(0, "Обсудить с помощником");
  pressAt(1500, "Обсудить с менеджером");
  // The swallowed press has begun the pause anew.
  pressAt(3000, "Обсудить с менеджером");
  pressAt(5001, "Обсудить с менеджером");
  pressAt(7002, "Купить безопасно");
  expect(asked).toEqual([{ type: "Km_kasko" }, { type: "TradeIn" }, { type: "Safedeal" }]);
});

test("with a car that isn't for sale nothing is offered but a flyer", () => {
  const report = jest.spyOn(Analytics, "customEvent");
  const place = [{ name: "carInfo", position: 0, link: "https://v/credit" }];
  const car = { is_new: true, tradein: {}, labels: [{ code: "WARRANTY" }] };
  const { container } = draw({ ...car, is_published: false }, { banners: [{ id: 5, title: "Кредит", place }] });
  expect(container.textContent).toBe("Кредит");
  fireEvent.click(screen.getByText("Кредит"));
  expect(asked).toEqual([{ uri: "https://v/credit" }]);
  expect(report).toHaveBeenCalledWith("banner_press", {
    type: "5",
    info: "5",
    login_type: "none",
    place: "from_card_car",
  });
});
