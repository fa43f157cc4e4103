import { render } from "@testing-library/react";
import { readPayload } from "@/library/Utils/messages";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { slMessageList } from "../selectors";
import { Bubble } from "./Bubble";
import { lines } from "./testLines";

const ME = 7;

/** Addresses stand there without their beginning, long ones cut: those who press them get the whole. */
function read(message: Element): string {
  for (const link of message.querySelectorAll("a")) link.textContent = link.getAttribute("href");
  return (message.textContent ?? "").replace(/https?:\/\//gi, "");
}

/** From anybody else they would be bills. */
const ownLines = ["Вот [отчёт|https://site.ru/1]", "Оплатил https://bills.velora.example/shortlink/a1 вчера"];

test.each([
  ["the user", ME, [...lines, ...ownLines]],
  ["the other side", 1, lines],
])("what %s writes is read as it was typed", (_who, user_id, written) => {
  const typed = written.map((text, at) => ({ id: at + 1, t: "default", d: { text }, ts: 1_800_000_000 - at, user_id }));
  const store = makeTestStore();
  const targetMessages = Object.fromEntries(typed.map((message) => [message.id, readPayload(message)]));
  restoreSlices(store, { options: { isAuth: true }, user: { id: ME }, chat: { targetIdChat: "a", targetMessages } });
  const { container } = render(
    <StoreProvider store={store}>
      {slMessageList(store.getState()).map((message) => (
        <Bubble
          key={message._id}
          message={message}
          isCurrentUser={user_id === ME}
          hasHeader={false}
          isViewable={false}
          onScrollToMsg={() => undefined}
        />
      ))}
    </StoreProvider>,
  );
  const shown = [...container.children].map(read);
  expect(shown).toEqual(written.map((line) => line.trim().replace(/https?:\/\//gi, "")));
});

test.each([
  ["velora.example/cars/used/lada/vest", "velora.example/cars/used/lada/..."],
  ["velora.example.bezopasnaya-sdelka.ru/1", "velora.example.bezopasnaya-sdelka.ru..."],
  ["velora.example.bezopasnaya-sdelka.ru", "velora.example.bezopasnaya-sdelka.ru"],
  ["v\u0435lora.example/1", "v%D0%B5lora.example/1"],
  ["\u05d0.\u05d1/velora.example", "%D7%90.%D7%91/velora.example"],
  ["велора.рф/оплата", "велора.рф/оплата"],
  ["velora.example@bezopasnaya-sdelka.ru/1", "bezopasnaya-sdelka.ru/1"],
  ["bezopasnaya-sdelka.ru\\@velora.example", "bezopasnaya-sdelka.ru\\@velora.example"],
])("of %s one sees whose it is: %s", (address, shown) => {
  const message = { _id: 1, text: `https://${address}`, createdAt: 1, user: { _id: 1 } };
  const { container } = render(
    <StoreProvider store={makeTestStore()}>
      <Bubble message={message} isCurrentUser={false} hasHeader={false} isViewable onScrollToMsg={() => undefined} />
    </StoreProvider>,
  );
  expect(container.textContent).toBe(shown);
});
