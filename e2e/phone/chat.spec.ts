import { ANNA, expect, test } from "./harness";

for (const hasTalkBack of [false, true])
  test(`a chat is read as it is seen, and moves for nothing that comes${hasTalkBack ? ", with TalkBack" : ""}`, async ({
    os,
    stand,
    start,
  }) => {
    test.skip(hasTalkBack && os === "ios");
    const phone = await start({
      answers: {
        "ExpoApplication.applicationId": "ru.velora.app.debug",
        "AccessibilityInfo.isTouchExplorationEnabled": (tell: (isOn: boolean) => void) => tell(hasTalkBack),
      },
    });
    const placeOf = (text: string) => phone.whereIs(text).y;
    const isInSight = (text: string) =>
      phone.shows(text) && placeOf(text) > 0 && placeOf(text) < placeOf("Ваше сообщение");
    await phone.press("Пропустить");
    await phone.press("Закрыть");
    await phone.enter(stand, ANNA);
    await phone.press("Чат");
    await phone.press(/До встречи!/);
    await phone.sees("Ваше сообщение");
    await phone.untilStill();
    expect(isInSight("До встречи!")).toBe(true);
    if (hasTalkBack || os === "ios") {
      const heard = phone.reads().filter((text) => /^(Оформление|Около часа|До встречи)/.test(text));
      expect(heard.map((text) => text.split(" ")[0])).toEqual(["Оформление", "Около", "До"]);
    }

    // Older ones come on the way.
    const message = "Оформление долго?";
    for (const text of [message, "Торг уместен?", "Мою машину примете в зачёт?", "Спасибо, машина понравилась!"]) {
      phone.draw(text, { x: 0, y: 400 });
      const place = placeOf(message);
      await phone.untilStill();
      expect(placeOf(message)).toBe(place);
    }
    await phone.sees("Масло ест?");
    const place = placeOf(message);
    const channel = String(await phone.run(({ store }) => store.getState().chat.targetIdChat));
    await stand.event(channel, { id: "answer", t: "default", d: { text: "Приезжайте!" }, ts: Date.now(), user_id: 1 });
    await expect.poll(() => phone.told().at(-1)).toContain("Приезжайте!");
    await phone.untilStill();
    expect(placeOf(message)).toBe(place);

    const followQuote = async () => {
      await phone.press("Анна, Пришлёте диагностическую карту?");
      await expect.poll(() => isInSight("Попрошу у механика")).toBe(true);
    };
    await followQuote();
    await phone.press("Ваше сообщение");
    await phone.type("Выезжаю");
    await phone.press("Отправить");
    await expect.poll(() => isInSight("Выезжаю")).toBe(true);

    phone.tell("touchExplorationDidChange", true);
    await followQuote();
  });
