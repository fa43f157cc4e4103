import type { Random } from "./random";

interface Facts {
  year: number;
  mileage: number;
  owners: number | null;
  city: string;
  isDealer: boolean;
  isElectric: boolean;
  hasWarranty: boolean;
}

type Sentence = string | ((facts: Facts) => string | undefined);

/** 124 000 as "124 тысячи". */
function thousands(mileage: number): string {
  const count = Math.round(mileage / 1000);
  const [tens, ones] = [Math.floor(count / 10) % 10, count % 10];
  const form = tens === 1 || ones === 0 || ones > 4 ? "тысяч" : ones === 1 ? "тысяча" : "тысячи";
  return `${count} ${form}`;
}

const ofEngine =
  (text: string): Sentence =>
  ({ isElectric }) =>
    isElectric ? undefined : text;

const PRIVATE: Record<"opening" | "middle" | "closing", Sentence[]> = {
  opening: [
    "Продаю, потому что семья выросла и нужен автомобиль побольше.",
    ({ owners, year }) => (owners === 1 ? `Я первый и единственный владелец с ${year} года.` : undefined),
    "Ездила в основном жена: работа, магазин, дача по выходным.",
    ({ mileage }) => `Пробег ${thousands(mileage)}, родной: подтверждается записями сервиса.`,
    "Переехал ближе к работе, машина стоит без дела.",
    ({ owners }) => (owners && owners > 2 ? "Купил у знакомого, историю машины знаю хорошо." : undefined),
    "Беру служебный автомобиль, поэтому расстаюсь со своим.",
    ({ city }) => `${city}: машина на ходу, покажу в любой день после шести.`,
    "Хорошая машина для тех, кто ценит спокойствие на дороге.",
    "Ничего не скрываю: можно приехать на любой сервис по вашему выбору.",
    "Возил детей в школу и родителей на дачу, дальше области не выезжал.",
    "Всегда ночевала в тёплом гараже, кузов как с выставки.",
  ],
  middle: [
    ofEngine("Масло менял каждые 7–8 тысяч километров."),
    "Подвеску перебрали весной: новые стойки, рычаги и опоры.",
    "В салоне не курили и не возили животных.",
    "Тормозные диски и колодки свежие, хватит надолго.",
    "На заднем бампере две мелкие царапины, покажу на месте.",
    "Отдам второй комплект колёс на зиму.",
    "Два ключа, все книжки и чеки в папке.",
    ofEngine("Аккумулятор поменял осенью, заводится с пол-оборота."),
    "Стёкла родные, лобовое без сколов.",
    "Кузов обработан от коррозии два года назад.",
    "Стоит сигнализация с автозапуском.",
    ofEngine("Расход по городу около девяти литров."),
    ofEngine("Коробка переключается мягко, без толчков."),
    "Коврики, сетка в багажник и видеорегистратор остаются.",
  ],
  closing: [
    "Торг у капота.",
    "Обмен не предлагать.",
    "Лучше писать в чат, на работе не всегда могу говорить.",
    "Документы готовы, оформим за час.",
    "Перекупщикам просьба не беспокоить.",
    "Приезжайте с мастером, буду рад.",
    "При быстром решении уступлю.",
  ],
};

const DEALER: typeof PRIVATE = {
  opening: [
    ({ mileage }) => (mileage === 0 ? "Автомобиль с завода, ни разу не стоял на учёте." : undefined),
    ({ mileage }) => (mileage > 0 ? "Проверили по 120 пунктам, лист диагностики покажем." : undefined),
    ({ city }) => `Стоит в нашем салоне, ${city}.`,
    ({ mileage }) => (mileage > 0 ? "Сдан в трейд-ин постоянным клиентом салона." : undefined),
    ({ mileage, year }) =>
      mileage === 0 ? `Партия ${year} года по прежней цене, осталось несколько машин.` : undefined,
    "Юридически чист: без залогов, штрафов и ограничений.",
    ({ mileage }) => (mileage > 0 ? "Обслуживался только у нас, вся история в базе." : undefined),
    "Готов к выдаче в день обращения.",
  ],
  middle: [
    "Примем ваш автомобиль в счёт оплаты.",
    "Кредит оформим за один визит, первый взнос от нуля.",
    "Зимние шины в подарок при покупке в кредит.",
    ({ hasWarranty, isElectric }) =>
      hasWarranty ? `Гарантия на ${isElectric ? "мотор и батарею" : "двигатель и коробку передач"}.` : undefined,
    "Тест-драйв по записи, ключи дадим сразу.",
    "Полис ОСАГО рассчитаем на месте.",
    "Поставим на учёт без вашего участия.",
    "Есть похожие автомобили в других цветах.",
    "Цена указана с учётом всех скидок салона.",
  ],
  closing: [
    "Работаем каждый день с 9 до 21.",
    "Забронируйте осмотр в чате.",
    "Отправим автовозом в ваш город.",
    "Снимем видео по запросу.",
    "Менеджер ответит за пять минут.",
  ],
};

/** Deals sentences as cards of a shuffled deck: none comes again before all others had their turn. */
function createDeck(random: Random, sentences: Sentence[]) {
  const deck = sentences.map((sentence) => ({ sentence, key: random.between(0, 1) }));
  const waiting = deck.sort((left, right) => left.key - right.key).map(({ sentence }) => sentence);

  return (facts: Facts): string => {
    for (const sentence of waiting) {
      const text = typeof sentence === "string" ? sentence : sentence(facts);
      if (!text) continue;
      waiting.splice(waiting.indexOf(sentence), 1);
      waiting.push(sentence);
      return text;
    }
    return "";
  };
}

const createVoice = (random: Random, { opening, middle, closing }: typeof PRIVATE) => ({
  open: createDeck(random, opening),
  tell: createDeck(random, middle),
  close: createDeck(random, closing),
});

/** Writes what sellers say of their cars; neighbours in a list never say the same. */
export function createWriter(random: Random) {
  const [owner, dealer] = [createVoice(random, PRIVATE), createVoice(random, DEALER)];
  return (facts: Facts) => {
    const { open, tell, close } = facts.isDealer ? dealer : owner;
    const middle = Array.from({ length: random.integer(1, 3) }, () => tell(facts));
    return [open(facts), ...middle, close(facts)].join(" ");
  };
}
