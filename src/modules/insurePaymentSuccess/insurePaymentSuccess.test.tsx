import { act, render, screen } from "@testing-library/react";
import { makeTestStore } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { InsurePaymentSuccessScreen } from "./InsurePaymentSuccessScreen";

async function show(value: Record<string, unknown> = {}) {
  const store = makeTestStore();
  const alias = "insure.payment_success";
  const blocks = { [alias]: { id: 1, alias, value } };
  store.dispatch({ type: "Listcar/FILTER_LOAD_CONSTANTS", payload: { blocks } });
  const { container } = render(
    <StoreProvider store={store}>
      <InsurePaymentSuccessScreen />
    </StoreProvider>,
  );
  // The parser of rich texts comes a moment later.
  await act(async () => void (await import("@/library/UI/Markdown/parse")));
  return container.textContent;
}

test.each([{}, { platform: "android" }])("without texts of the server (%j) the app has its own", async (value) => {
  expect(await show(value)).toMatch(/^Оформление страховкиМы получили ваш платеж!.*Хорошо, спасибо$/);
  const href = screen.getByRole("link").getAttribute("href") ?? "";
  expect(Object.fromEntries(new URL(href).searchParams)).toEqual({
    subject: "Не пришёл полис ОСАГО",
    body: "Пожалуйста, напишите ФИО и номер телефона",
  });
});

test("the texts of the server replace all of them; only what is written as a link is one", async () => {
  // biome-ignore lint/suspicious/noTemplateCurlyInString: as the server writes it
  const paragraphs = ["Пишите: ${supportEmailLink}", "velora.example"];
  expect(await show({ mainText: "Готово", paragraphs })).toBe("ГотовоПишите:velora.example");
  expect(screen.queryByRole("link")).toBeNull();
});
