import { fireEvent, render, screen } from "@testing-library/react";
import { Analytics } from "@/services/Analytics";
import { PromoFlyer, type PromoFlyerProps } from ".";

const calls: unknown[][] = [];
const banner: PromoFlyerProps = {
  type: "v4",
  id: "b1",
  link: "https://velora.ru/a",
  title: "Кредит",
  isClose: true,
  analyticsArg: { place: "from_main", info: "screen" },
  analyticsEvent: { name: "named", params: { type: "b1", info: "b1" } },
  onOpenPromo: (promo) => calls.push(["open", promo]),
  onClose: (promo) => calls.push(["close", promo]),
};
const told = { place: "from_main", type: "b1", info: "b1" };

beforeEach(() => {
  calls.length = 0;
  jest.spyOn(Analytics, "customEvent").mockImplementation((name, params) => void calls.push([name, params]));
});

it("tells when it is shown, pressed and closed, before the screen acts", () => {
  render(<PromoFlyer {...banner} type="v2" title="Кредит :| и :|" />);
  const params = { ...told, banner_type: "v2" };
  expect(calls.splice(0)).toEqual([["banner_show", params]]);
  fireEvent.click(screen.getByText("Кредит 😐 и :|"));
  expect(calls.splice(0)).toEqual([
    ["banner_press", params],
    ["named", params],
    ["open", { uri: "https://velora.ru/a", id: "b1" }],
  ]);
  fireEvent.click(screen.getByLabelText("Закрыть"));
  expect(calls).toEqual([
    ["banner_close", told],
    ["close", { id: "b1" }],
  ]);
});

it("is shown once for each banner, and not as a placeholder", () => {
  const { rerender } = render(<PromoFlyer {...banner} isDummy />);
  expect(calls).toEqual([]);
  rerender(<PromoFlyer {...banner} />);
  rerender(<PromoFlyer {...banner} title="Новый текст" />);
  expect(calls.splice(0)).toHaveLength(1);
  rerender(<PromoFlyer {...banner} type={undefined} analyticsEvent={{ params: { type: "b2" } }} />);
  expect(calls).toEqual([["banner_show", { place: "from_main", info: "screen", type: "b2", banner_type: "" }]]);
});

it.each(["v1", "v2", "v4", "v5", "advert"])(
  "has the advertiser's tag in place of the close button in %s",
  async (type) => {
    render(<PromoFlyer {...banner} type={type} mainText="Текст" advertisement={{ text: "ООО" }} />);
    expect(screen.queryByLabelText("Закрыть")).toBeNull();
    calls.length = 0;
    fireEvent.click(screen.getByText("Реклама"));
    expect(await screen.findByText("ООО")).toBeTruthy();
    expect(calls).toEqual([]);
  },
);

it("gives a picture its shape at the card's height, and leads nowhere without a link", () => {
  render(<PromoFlyer {...banner} link="" image="/wide.png" />);
  const picture = document.querySelector<HTMLImageElement>('img[src="/wide.png"]');
  if (!picture) throw new Error("No picture");
  const load = (naturalWidth: number, naturalHeight: number) => {
    Object.defineProperties(picture, {
      naturalWidth: { value: naturalWidth, configurable: true },
      naturalHeight: { value: naturalHeight, configurable: true },
    });
    fireEvent.load(picture);
    return picture.parentElement?.style.width;
  };
  expect(load(200, 100)).toBe("196px");
  expect(load(200, 0)).toBe("196px");
  calls.length = 0;
  fireEvent.click(screen.getByText("Кредит"));
  expect(calls).toEqual([]);
});
