import { Refusal } from "../refusal";
import type { Car } from "./cars";
import { INSPECTION_PRICE, safeDealPrice } from "./prices";

interface Order {
  service_alias?: string;
  service_description?: string;
  sum?: number;
  car_info: { brand: string; model: string; vin: string };
  provider_info?: { name: string };
}

/** Orders of services around a car that wait to be paid; one of them came too late, and of one only the car is known. */
export function createOrders({ brand, model, vin, prices }: Car) {
  const car_info = { brand, model, vin };
  const open = new Map<string, Order>([
    [
      "1001",
      {
        service_alias: "safe_deal",
        service_description: "Безопасная сделка",
        sum: safeDealPrice(prices.calculated.value),
        car_info,
        provider_info: { name: "ООО «Велора Сервис»" },
      },
    ],
    [
      "1002",
      {
        service_alias: "inspection",
        service_description: "Независимый осмотр автомобиля",
        sum: INSPECTION_PRICE,
        car_info,
        provider_info: { name: "ООО «Осмотр 24»" },
      },
    ],
    ["1004", { car_info }],
  ]);
  const codes = new Map([["1003", "OrderExpired"]]);

  return {
    find(id: number | string) {
      if (id === "") throw new Refusal(400, "InvalidArgument");
      const code = codes.get(String(id));
      const order = open.get(String(id));
      if (code || !order) throw new Refusal(400, code ?? "NotFoundOrderPayment");
      return order;
    },
    pay(id: number | string) {
      codes.set(String(id), "PaymentSuccess");
    },
  };
}

export const legalTexts = Object.entries({
  safe_deal:
    "Нажимая «Оплатить», вы принимаете условия **безопасной сделки**. Деньги хранятся на защищённом счёте до подписания договора.",
  inspection:
    "Нажимая «Оплатить», вы соглашаетесь с **условиями осмотра**. Если автомобиль продан до осмотра, мы вернём всю сумму.",
}).map(([alias, legal_text]) => ({ page_alias: `payment-details-${alias}`, legal_text }));
