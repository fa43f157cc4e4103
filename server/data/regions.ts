// Regions with their cities: name, latitude, longitude. The first city of a region is its centre.
const places: Record<string, [name: string, latitude: number, longitude: number][]> = {
  Москва: [
    ["Москва", 55.756, 37.617],
    ["Зеленоград", 55.991, 37.214],
    ["Троицк", 55.484, 37.307],
  ],
  "Московская область": [
    ["Балашиха", 55.796, 37.938],
    ["Подольск", 55.431, 37.545],
    ["Химки", 55.889, 37.445],
    ["Мытищи", 55.911, 37.731],
    ["Коломна", 55.103, 38.753],
  ],
  "Санкт-Петербург": [
    ["Санкт-Петербург", 59.939, 30.316],
    ["Пушкин", 59.722, 30.416],
    ["Колпино", 59.751, 30.589],
  ],
  "Ленинградская область": [
    ["Гатчина", 59.565, 30.128],
    ["Выборг", 60.71, 28.749],
    ["Всеволожск", 60.021, 30.645],
  ],
  "Нижегородская область": [
    ["Нижний Новгород", 56.327, 44.006],
    ["Дзержинск", 56.239, 43.463],
    ["Арзамас", 55.387, 43.816],
  ],
  Татарстан: [
    ["Казань", 55.796, 49.106],
    ["Набережные Челны", 55.741, 52.406],
    ["Альметьевск", 54.901, 52.297],
  ],
  "Самарская область": [
    ["Самара", 53.196, 50.151],
    ["Тольятти", 53.508, 49.419],
    ["Сызрань", 53.156, 48.474],
  ],
  "Свердловская область": [
    ["Екатеринбург", 56.838, 60.605],
    ["Нижний Тагил", 57.91, 59.965],
    ["Первоуральск", 56.905, 59.943],
  ],
  "Челябинская область": [
    ["Челябинск", 55.16, 61.403],
    ["Магнитогорск", 53.412, 58.984],
    ["Троицк", 54.083, 61.56],
  ],
  "Новосибирская область": [
    ["Новосибирск", 55.03, 82.92],
    ["Бердск", 54.758, 83.107],
  ],
  "Краснодарский край": [
    ["Краснодар", 45.035, 38.975],
    ["Сочи", 43.585, 39.723],
    ["Новороссийск", 44.724, 37.769],
  ],
  "Ростовская область": [
    ["Ростов-на-Дону", 47.222, 39.719],
    ["Таганрог", 47.209, 38.935],
    ["Шахты", 47.709, 40.215],
  ],
  "Воронежская область": [
    ["Воронеж", 51.661, 39.2],
    ["Борисоглебск", 51.367, 42.085],
  ],
  Башкортостан: [
    ["Уфа", 54.735, 55.958],
    ["Стерлитамак", 53.63, 55.95],
  ],
  "Пермский край": [
    ["Пермь", 58.01, 56.25],
    ["Березники", 59.409, 56.82],
  ],
  "Приморский край": [
    ["Владивосток", 43.116, 131.882],
    ["Находка", 42.824, 132.893],
    ["Уссурийск", 43.797, 131.952],
  ],
};

export interface City {
  id: number;
  name: string;
  latitude: number;
  longitude: number;
}

export interface Region {
  id: number;
  name: string;
  cities: City[];
}

let cityId = 100;
export const regions: Region[] = Object.entries(places).map(([name, cities], index) => ({
  id: index + 1,
  name,
  cities: cities.map(([city, latitude, longitude]) => {
    cityId += 1;
    return { id: cityId, name: city, latitude, longitude };
  }),
}));

const cityById = new Map(regions.flatMap(({ cities }) => cities.map((city) => [city.id, city])));

export function findCity(id: number): City | undefined {
  return cityById.get(id);
}

const EARTH_RADIUS_KM = 6371;

export function distanceKm(from: City, to: City): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const north = radians(to.latitude - from.latitude) / 2;
  const east = radians(to.longitude - from.longitude) / 2;
  const chord =
    Math.sin(north) ** 2 + Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * Math.sin(east) ** 2;
  return Math.round(2 * EARTH_RADIUS_KM * Math.asin(Math.sqrt(chord)));
}
