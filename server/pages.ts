import { identityPeople } from "./data/accounts";
import { hosts, returnsTo } from "./origin";

// Pages of the product's web site and of its partners that the app opens.

const page = (title: string, body: string) => `<!doctype html>
<html lang="ru">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<link rel="stylesheet" href="/fonts/fonts.css">
<style>
  body { margin: 0; padding: 24px 16px; font: 16px/1.5 DORoraZura-Regular, system-ui, sans-serif; color: #283844; }
  h1, h2 { font-family: DORoraZura-SemiBold, system-ui, sans-serif; font-weight: 600; }
  h1 { margin: 0 0 16px; font-size: 22px; line-height: 1.3; }
  h2 { margin: 24px 0 8px; font-size: 17px; }
  p { margin: 0 0 16px; }
  a { color: #2d4b7f; }
  label { display: block; margin: 16px 0; }
  input { display: block; box-sizing: border-box; width: 100%; padding: 12px; border: 1px solid #bcc6cf; border-radius: 4px; font: inherit; }
  button { width: 100%; height: 48px; border: 0; border-radius: 24px; background: #2d4b7f; color: #fff; font: inherit; }
</style>
<h1>${title}</h1>
${body}
</html>`;

const SHOT_MS = 3000;

/** A player of a public video service. Its film shows photos of a car, one after the other. */
export const player = (photos: readonly string[]) => `<!doctype html>
<meta charset="utf-8">
<title>Видео</title>
<style>
  body { margin: 0; height: 100vh; overflow: hidden; background: #000; cursor: pointer; }
  img { position: absolute; width: 100%; height: 100%; object-fit: contain; }
</style>
${photos.map((photo) => `<img src="${photo}" alt="">`).join("\n")}
<script>
  const shots = [...document.images];
  const film = document.body.animate([], shots.length * ${SHOT_MS});
  film.pause();
  const tell = (info) => parent.postMessage(JSON.stringify({ event: "onStateChange", info }), "*");
  const play = (isPlaying) => {
    isPlaying ? film.play() : film.pause();
    tell(isPlaying ? 1 : 2);
  };
  film.onfinish = () => tell(0);
  document.onclick = () => play(film.playState !== "running");
  onmessage = ({ data }) => {
    const { event, func } = JSON.parse(data);
    if (event === "command") play(func === "playVideo");
  };
  (function draw() {
    const at = film.currentTime / ${SHOT_MS};
    shots.forEach((shot, place) => {
      shot.hidden = place !== Math.min(Math.floor(at), shots.length - 1);
      shot.style.scale = 1 + (at - place) / 25;
    });
    requestAnimationFrame(draw);
  })();
  if (new URLSearchParams(location.search).get("autoplay") === "1") play(true);
</script>`;

const FINISH_BUTTON_DELAY_MS = 500;

/** The chapters of a legal document, and a button that closes the page where the app shows it. */
const legal = (title: string, ...chapters: [heading: string, text: string][]) =>
  page(
    title,
    `${chapters.map(([heading, text]) => `<h2>${heading}</h2><p>${text}</p>`).join("\n")}
<p><a href="closeWeb"><button>Понятно</button></a></p>`,
  );

export const pages: Record<string, string> = {
  "/site/terms": legal(
    "Условия использования",
    ["Что это", "Велора помогает выбрать, купить и продать автомобиль. Пользоваться ею можно бесплатно."],
    [
      "Объявления",
      "За то, что написано в объявлении, отвечает тот, кто его разместил. Объявления проверяют модераторы.",
    ],
    ["Изменения", "О новой редакции условий приложение сообщает за десять дней."],
  ),
  "/site/privacy-policy": legal(
    "Политика конфиденциальности",
    ["Что мы храним", "Номер телефона, имя и город, которые вы указали, а также объявления и переписку."],
    ["Зачем", "Чтобы вы могли войти с любого устройства, а продавец знал, кому отвечает."],
    ["Кому передаём", "Только тем, с кем вы сами заключаете договор: банку, страховой компании или продавцу."],
    ["Как удалить", "Удалите профиль в приложении, и данные исчезнут в течение тридцати дней."],
    ["Подробности", '<a href="terms">Условия использования</a>'],
  ),
  "/site/partners": legal("Наши партнеры", ["Банки и страховые компании", "Список обновляется раз в месяц."]),
  "/site/disclosure-policy": legal("Политика раскрытия информации", [
    "Порядок",
    "Сведения раскрываются только по запросу, который предусмотрен законом.",
  ]),
  "/site/recommend-info": legal("Рекомендательные технологии", [
    "Как это работает",
    "Мы показываем автомобили, похожие на те, которые вы смотрели и добавляли в избранное.",
  ]),
  "/site/sell_car_velora/": page(
    "Выкуп авто",
    `<p>Оценим автомобиль и предложим цену в день обращения.</p>
<label>Марка и модель <input name="car"></label>
<label>Пробег, км <input name="mileage" inputmode="numeric"></label>
<button id="finish" hidden>Готово</button>
<script>setTimeout(() => { document.getElementById("finish").hidden = false; }, ${FINISH_BUTTON_DELAY_MS});</script>`,
  ),
  "/site/services/osago": page(
    "ОСАГО онлайн",
    `<label>Госномер <input name="plate"></label>
<p>Сравним цены страховых компаний и пришлём полис на почту.</p>
<p><a href="osago/insurance/step/statusPayment?order=1"><button>Оплатить полис</button></a></p>
<p><a href="../insurance/risks?consultation=true">Спросить о защите от других рисков</a></p>`,
  ),
  "/payment/": page(
    "Оплата заказа",
    `<p id="state">Банковская карта не нужна: это пробная оплата.</p>
<button id="pay">Оплатить</button>
<p><a id="back" hidden>Вернуться в приложение</a></p>
<script>
  pay.onclick = async () => {
    const { order_id, return_url } = Object.fromEntries(new URLSearchParams(location.search));
    await fetch("/_stand/payment", { method: "POST", body: JSON.stringify({ order_id }) });
    pay.hidden = true;
    back.hidden = false;
    back.href = return_url;
    state.textContent = "Заказ оплачен.";
  };
</script>`,
  ),
  "/sms/carloanrequest": page(
    "Заявка на кредит",
    `<p id="state">Укажите телефон, с которым входите в Велору: банк решит сразу.</p>
<form id="form">
  <label>Телефон <input id="phone" type="tel" autocomplete="tel" required></label>
  <button>Отправить</button>
</form>
<script>
  form.onsubmit = async (event) => {
    event.preventDefault();
    const bank = new URLSearchParams(location.search).get("bank");
    const decision = { phone: "7" + phone.value.replace(/\\D/g, "").slice(-10), bank, status: "approved" };
    const { ok } = await fetch("/_stand/credit", { method: "POST", body: JSON.stringify(decision) });
    form.hidden = ok;
    state.textContent = ok
      ? "Банк одобрил кредит. Что делать дальше, подскажет приложение: «Автокредит» на главном экране."
      : "С этим телефоном в Велору никто не входил. Проверьте номер или сначала войдите в приложение.";
  };
</script>`,
  ),
  "/kavoidemul/main": page(
    "Вход",
    `<p>Выберите, кто входит.</p>
${identityPeople
  .map(
    ({ given_name, family_name, kavo_id_hash }) =>
      `<p><button value="${kavo_id_hash}">${given_name} ${family_name}</button></p>`,
  )
  .join("\n")}
<script>
  document.onclick = ({ target }) => {
    if (target.value) {
      const { state, redirect_uri } = Object.fromEntries(new URLSearchParams(location.search));
      const known = [location.origin + "/auth", ...${JSON.stringify(returnsTo(`https://${hosts.page}`))}];
      if (known.includes(redirect_uri)) location.href = redirect_uri + "?" + new URLSearchParams({ state, code: target.value });
      else document.body.textContent = "Неизвестный адрес возврата";
    }
  };
</script>`,
  ),
  "/site/game/": page("2048", "<p>Вы нашли секретную страницу.</p>"),
};
