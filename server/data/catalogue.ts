// Brands with their models and generations. A model's line reads:
//   name, other spellings | price of a new car, roubles | engines (litres/horsepower/fuel) | gearboxes ("-" for none) |
//   drives | generations
// and a generation: name, body, years it was made; the last one is still made when its end is open.
const BRANDS: { name: string; also: string; domestic?: boolean; premium?: boolean; models: string[] }[] = [
  {
    name: "Lada",
    also: "Лада, ВАЗ, Жигули",
    domestic: true,
    models: [
      "Granta, Гранта | 890000 | 1.6/90/PETROL 1.6/106/PETROL | MT AMT | FWD | I, SEDAN, 2011-2018; I рестайлинг, SEDAN, 2018-; I рестайлинг лифтбек, LIFTBACK, 2018-",
      "Vesta, Веста | 1590000 | 1.6/106/PETROL 1.8/122/PETROL | MT CVT | FWD | I, SEDAN, 2015-2022; I рестайлинг, WAGON, 2022-; I SW, WAGON, 2017-2022",
      "Largus, Ларгус | 1690000 | 1.6/90/PETROL 1.6/106/PETROL | MT | FWD | I, WAGON, 2012-2021; I рестайлинг, WAGON, 2021-",
      "Niva Travel, Нива Тревел | 1430000 | 1.7/80/PETROL | MT | AWD | I, SUV, 2021-",
      "XRAY, Иксрей | 1290000 | 1.6/106/PETROL 1.8/122/PETROL | MT CVT | FWD | I, CROSSOVER, 2015-2022",
    ],
  },
  {
    name: "УАЗ",
    also: "UAZ, Уазик",
    domestic: true,
    models: [
      "Патриот, Patriot | 1890000 | 2.7/150/PETROL | MT AT | AWD | I рестайлинг, SUV, 2014-2018; I рестайлинг 2, SUV, 2018-",
      "Пикап, Pickup | 1980000 | 2.7/150/PETROL | MT AT | AWD | I рестайлинг, PICKUP, 2014-",
    ],
  },
  {
    name: "Москвич",
    also: "Moskvich",
    domestic: true,
    models: [
      "3 | 1990000 | 1.5/136/PETROL 1.5/174/PETROL | MT CVT | FWD | I, CROSSOVER, 2022-",
      "6 | 2390000 | 1.5/174/PETROL | AMT | FWD | I, LIFTBACK, 2023-",
      "3е, 3e | 3490000 | 0/193/ELECTRO | - | FWD | I, CROSSOVER, 2022-",
    ],
  },
  {
    name: "Kia",
    also: "Киа, Кия",
    models: [
      "Rio, Рио | 1790000 | 1.4/100/PETROL 1.6/123/PETROL | MT AT | FWD | III, SEDAN, 2011-2017; IV, SEDAN, 2017-2022; IV X-Line, HATCHBACK, 2017-2022",
      "Ceed, Сид, Сиид | 2290000 | 1.4/140/PETROL 1.6/128/PETROL | MT AT AMT | FWD | II, HATCHBACK, 2012-2018; III, HATCHBACK, 2018-2023",
      "K5, К5 | 3390000 | 2.0/150/PETROL 2.5/194/PETROL | AT | FWD | III, SEDAN, 2020-",
      "Sportage, Спортейдж | 3690000 | 2.0/150/PETROL 2.5/190/PETROL 2.0/186/DIESEL | AT AMT | FWD AWD | IV, CROSSOVER, 2016-2021; V, CROSSOVER, 2021-",
      "Sorento, Соренто | 4890000 | 2.5/180/PETROL 2.2/199/DIESEL | AT AMT | AWD | III Prime, CROSSOVER, 2014-2020; IV, CROSSOVER, 2020-",
    ],
  },
  {
    name: "Hyundai",
    also: "Хендай, Хёндай, Хендэ, Хёндэ, Хундай, Хундэй, Хюндай, Хюндэ",
    models: [
      "Solaris, Солярис, Соларис | 1750000 | 1.4/100/PETROL 1.6/123/PETROL | MT AT | FWD | I, SEDAN, 2010-2017; II, SEDAN, 2017-2022",
      "Creta, Крета | 2490000 | 1.6/121/PETROL 2.0/149/PETROL | MT AT | FWD AWD | I, CROSSOVER, 2016-2021; II, CROSSOVER, 2021-",
      "Tucson, Туксон, Тусан, Туссан | 3790000 | 2.0/150/PETROL 2.0/185/DIESEL | AT | FWD AWD | III, CROSSOVER, 2015-2020; IV, CROSSOVER, 2020-",
      "Santa Fe, Санта Фе | 4990000 | 2.5/180/PETROL 2.2/200/DIESEL | AT AMT | AWD | III, CROSSOVER, 2012-2018; IV, CROSSOVER, 2018-2023",
    ],
  },
  {
    name: "Toyota",
    also: "Тойота, Тоёта",
    models: [
      "Corolla, Королла | 2890000 | 1.6/122/PETROL 1.8/122/HYBRID | MT CVT | FWD | XI, SEDAN, 2012-2019; XII, SEDAN, 2018-",
      "Camry, Камри | 4290000 | 2.0/150/PETROL 2.5/200/PETROL | AT | FWD | XV50, SEDAN, 2011-2018; XV70, SEDAN, 2017-2024",
      "RAV4, RAV 4, РАВ 4 | 4590000 | 2.0/149/PETROL 2.5/199/PETROL 2.5/222/HYBRID | CVT AT | FWD AWD | IV, CROSSOVER, 2012-2019; V, CROSSOVER, 2018-",
      "Land Cruiser Prado, Ленд Крузер Прадо | 7900000 | 2.7/163/PETROL 2.8/200/DIESEL | AT | AWD | 150, SUV, 2009-2023",
      "Hilux, Хайлюкс | 5600000 | 2.4/150/DIESEL 2.8/200/DIESEL | MT AT | AWD | VIII, PICKUP, 2015-",
    ],
  },
  {
    name: "Volkswagen",
    also: "Фольксваген, Фольцваген, VW",
    models: [
      "Polo, Поло | 1890000 | 1.6/90/PETROL 1.6/110/PETROL 1.4/125/PETROL | MT AT | FWD | V, SEDAN, 2010-2020; VI, LIFTBACK, 2020-2022",
      "Golf, Гольф | 2990000 | 1.4/150/PETROL 2.0/190/PETROL | AT AMT | FWD | VII, HATCHBACK, 2012-2020; VIII, HATCHBACK, 2019-",
      "Tiguan, Тигуан | 3990000 | 1.4/150/PETROL 2.0/180/PETROL 2.0/150/DIESEL | AMT | FWD AWD | I, CROSSOVER, 2007-2016; II, CROSSOVER, 2016-2024",
      "Multivan, Мультивен | 6900000 | 2.0/150/DIESEL 2.0/199/DIESEL | AMT | FWD AWD | T6, MINIVAN, 2015-2021",
    ],
  },
  {
    name: "Skoda",
    also: "Шкода, Škoda",
    models: [
      "Rapid, Рапид | 1790000 | 1.6/90/PETROL 1.6/110/PETROL 1.4/125/PETROL | MT AT AMT | FWD | I, LIFTBACK, 2013-2020; II, LIFTBACK, 2020-2022",
      "Octavia, Октавия | 2890000 | 1.4/150/PETROL 2.0/190/PETROL | MT AT AMT | FWD | A7, LIFTBACK, 2013-2020; A8, LIFTBACK, 2019-",
      "Kodiaq, Кодиак | 4390000 | 1.4/150/PETROL 2.0/180/PETROL | AMT | FWD AWD | I, CROSSOVER, 2016-2024",
    ],
  },
  {
    name: "Renault",
    also: "Рено",
    models: [
      "Logan, Логан | 1390000 | 1.6/82/PETROL 1.6/113/PETROL | MT AT CVT | FWD | II, SEDAN, 2012-2022",
      "Duster, Дастер | 1990000 | 1.6/117/PETROL 1.3/150/PETROL 1.5/109/DIESEL | MT AT CVT | FWD AWD | I, CROSSOVER, 2010-2021; II, CROSSOVER, 2017-",
      "Arkana, Аркана | 2290000 | 1.6/114/PETROL 1.3/150/PETROL | MT CVT | FWD AWD | I, CROSSOVER, 2019-2022",
    ],
  },
  {
    name: "Nissan",
    also: "Ниссан, Нисан",
    models: [
      "Qashqai, Кашкай | 2990000 | 1.2/115/PETROL 2.0/144/PETROL | MT CVT | FWD AWD | II, CROSSOVER, 2013-2022",
      "X-Trail, Икстрейл, Х-Трейл | 3590000 | 2.0/144/PETROL 2.5/171/PETROL | CVT | FWD AWD | III, CROSSOVER, 2013-2022",
      "Terrano, Террано | 2190000 | 1.6/114/PETROL 2.0/143/PETROL | MT AT | FWD AWD | III, CROSSOVER, 2014-2022",
    ],
  },
  {
    name: "Mazda",
    also: "Мазда",
    models: [
      "3 | 2790000 | 1.5/120/PETROL 2.0/150/PETROL | MT AT | FWD | III, HATCHBACK, 2013-2019; IV, HATCHBACK, 2018-",
      "6 | 3290000 | 2.0/150/PETROL 2.5/194/PETROL | AT | FWD | III, SEDAN, 2012-2024",
      "CX-5, СХ-5 | 3790000 | 2.0/150/PETROL 2.5/194/PETROL | AT | FWD AWD | I, CROSSOVER, 2011-2017; II, CROSSOVER, 2017-",
    ],
  },
  {
    name: "BMW",
    also: "БМВ",
    premium: true,
    models: [
      "3 серии | 6200000 | 2.0/184/PETROL 2.0/190/DIESEL | AT | RWD AWD | F30, SEDAN, 2011-2019; G20, SEDAN, 2018-",
      "4 серии | 6900000 | 2.0/184/PETROL 3.0/387/PETROL | AT | RWD AWD | G22, COUPE, 2020-",
      "5 серии | 8400000 | 2.0/249/PETROL 2.0/190/DIESEL | AT | RWD AWD | F10, SEDAN, 2009-2017; G30, SEDAN, 2016-2024",
      "X3, Х3 | 8100000 | 2.0/184/PETROL 2.0/190/DIESEL | AT | AWD | F25, CROSSOVER, 2010-2017; G01, CROSSOVER, 2017-2024",
      "X5, Х5 | 12900000 | 3.0/340/PETROL 3.0/249/DIESEL | AT | AWD | F15, CROSSOVER, 2013-2018; G05, CROSSOVER, 2018-",
    ],
  },
  {
    name: "Mercedes-Benz",
    also: "Мерседес-Бенц, Мерседес-Бенс, Мерс",
    premium: true,
    models: [
      "C-Класс, С-Класс | 6500000 | 1.5/184/PETROL 2.0/194/DIESEL | AT | RWD AWD | W205, SEDAN, 2014-2021; W206, SEDAN, 2021-",
      "E-Класс, Е-Класс | 8700000 | 2.0/197/PETROL 2.0/194/DIESEL | AT | RWD AWD | W212, SEDAN, 2009-2016; W213, SEDAN, 2016-2023",
      "GLC, ГЛЦ | 8200000 | 2.0/197/PETROL 2.0/194/DIESEL | AT | AWD | I, CROSSOVER, 2015-2022",
      "V-Класс, В-Класс | 9800000 | 2.0/190/DIESEL | AT | RWD AWD | II, MINIVAN, 2014-",
    ],
  },
  {
    name: "Audi",
    also: "Ауди",
    premium: true,
    models: [
      "A4, А4 | 5400000 | 1.4/150/PETROL 2.0/190/PETROL | AMT | FWD AWD | B9, SEDAN, 2015-2024",
      "A5, А5 | 5900000 | 2.0/190/PETROL 2.0/249/PETROL | AMT | FWD AWD | F5, COUPE, 2016-2024",
      "Q5, Ку5 | 7300000 | 2.0/249/PETROL 2.0/190/DIESEL | AMT | AWD | II, CROSSOVER, 2016-2024",
    ],
  },
  {
    name: "Chery",
    also: "Чери, Черри",
    models: [
      "Tiggo 4 Pro, Тигго 4 Про | 2290000 | 1.5/113/PETROL 1.5/147/PETROL | MT CVT AMT | FWD | I, CROSSOVER, 2020-",
      "Tiggo 7 Pro Max, Тигго 7 Про Макс | 2890000 | 1.6/150/PETROL 1.5/147/PETROL | AMT CVT | FWD AWD | I, CROSSOVER, 2022-",
      "Tiggo 8 Pro Max, Тигго 8 Про Макс | 3690000 | 2.0/197/PETROL | AMT | AWD | I, CROSSOVER, 2021-",
      "Arrizo 8, Арризо 8 | 2790000 | 1.6/186/PETROL | AMT | FWD | I, SEDAN, 2022-",
    ],
  },
  {
    name: "Haval",
    also: "Хавал, Хавейл, Хавэйл, Хавейль",
    models: [
      "Jolion, Джолион | 2390000 | 1.5/143/PETROL 1.5/150/PETROL | MT AMT | FWD AWD | I, CROSSOVER, 2020-",
      "F7, Ф7 | 3190000 | 1.5/150/PETROL 2.0/190/PETROL | AMT | FWD AWD | I, CROSSOVER, 2019-",
      "Dargo, Дарго | 3390000 | 2.0/192/PETROL | AMT | FWD AWD | I, SUV, 2022-",
    ],
  },
  {
    name: "Geely",
    also: "Джили",
    models: [
      "Coolray, Кулрей | 2590000 | 1.5/150/PETROL | AMT | FWD | I, CROSSOVER, 2018-",
      "Monjaro, Монжаро | 4490000 | 2.0/238/PETROL | AT | AWD | I, CROSSOVER, 2021-",
      "Preface, Префейс | 3190000 | 2.0/200/PETROL | AMT | FWD | I, SEDAN, 2020-",
    ],
  },
  {
    name: "Tesla",
    also: "Тесла",
    premium: true,
    models: [
      "Model 3, Модель 3 | 4900000 | 0/283/ELECTRO 0/440/ELECTRO | - | RWD AWD | I, SEDAN, 2017-",
      "Model Y, Модель Y, Модель У | 5600000 | 0/299/ELECTRO 0/384/ELECTRO | - | RWD AWD | I, CROSSOVER, 2020-",
    ],
  },
];

export interface Engine {
  capacity: number;
  power: number;
  type: string;
}

export interface Generation {
  id: number;
  name: string;
  body: string;
  start_year: number;
  /** 0 while the car is still made. */
  end_year: number;
}

export interface Model {
  id: number;
  name: string;
  /** How else people write the name. */
  also: string[];
  price: number;
  engines: Engine[];
  transmissions: string[];
  drives: string[];
  generations: Generation[];
}

export interface Brand {
  id: number;
  name: string;
  also: string[];
  domestic: boolean;
  premium: boolean;
  models: Model[];
}

function readModel(line: string, id: number): Model {
  const [names = "", price, engines = "", transmissions = "", drives = "", generations = ""] = line.split(" | ");
  const [name = "", ...also] = names.split(", ");
  return {
    id,
    name,
    also,
    price: Number(price),
    engines: engines.split(" ").map((engine) => {
      const [litres, power, type = ""] = engine.split("/");
      return { capacity: Math.round(Number(litres) * 1000), power: Number(power), type };
    }),
    transmissions: transmissions.split(" ").filter((code) => code !== "-"),
    drives: drives.split(" "),
    generations: generations.split("; ").map((generation, index) => {
      const [title = "", body = "", years = ""] = generation.split(", ");
      const [start, end] = years.split("-").map(Number);
      return { id: id * 10 + index + 1, name: title, body, start_year: start ?? 0, end_year: end ?? 0 };
    }),
  };
}

export const brands: Brand[] = BRANDS.map(({ name, also, domestic = false, premium = false, models }, index) => ({
  id: index + 1,
  name,
  also: also.split(", "),
  domestic,
  premium,
  models: models.map((line, place) => readModel(line, (index + 1) * 100 + place + 1)),
}));

/** No model comes with both kinds of engines. */
export const isElectric = ({ engines }: Model) => engines[0]?.type === "ELECTRO";

const words = (text: string) =>
  text
    .toLowerCase()
    .replaceAll("ё", "е")
    .split(/[\s-]+/)
    .filter(Boolean);

/** Whether each word of the text begins a word of the names; so do those that people write in one: "cx5", "тигго7". */
export function isNamed(names: readonly string[], text: string): boolean {
  const beginnings = names.flatMap((name) => words(name).map((_, place, all) => all.slice(place).join("")));
  return words(text).every((word) => beginnings.some((beginning) => beginning.startsWith(word)));
}
