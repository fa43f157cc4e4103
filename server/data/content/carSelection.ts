import type { Car } from "../cars";
import { INSPECTION_EXAMPLE } from "../documents";
import { safeDealPrice } from "../prices";
import { writeReport } from "../reports";
import { bareLink, pageLink } from "./links";

/** A line of a talk that has already taken place. */
export interface Line {
  /** Minutes. */
  ago: number;
  isUser?: boolean;
  t?: string;
  d: object;
  /** The number of the message that it answers. */
  answers?: number;
}

const DAY = 24 * 60;
const VIDEO = "/pictures/videos/walk-around.mp4";
const LIST = "/pictures/files/documents.txt";

/** The car of the video, as far as the talk tells of it: a private person sells it for what the user has, and it had no accident. */
export const isFound = (car: Car) =>
  car.images.some(({ urls }) => urls.url_original.includes("CROSSOVER-RED-2")) &&
  car.contact_type === "private_person" &&
  car.price < 3_000_000 &&
  writeReport(car).report.accidents.items.length === 0;

/** How a helper found a car for the user, with every kind of message that there is. */
export function carSelectionTalk({ uuid, images, prices }: Car): Line[] {
  const photos = images.map(({ urls }, index) => ({
    t: "image",
    d: { link: urls.url_original, name: `photo-${index + 1}.webp`, mime: "image/webp" },
  }));
  return [
    { ago: DAY + 95, d: { text: "Здравствуйте! Расскажите, какой автомобиль ищете: бюджет, кузов, пробег." } },
    { ago: DAY + 90, isUser: true, d: { text: "Здравствуйте! Нужен красный кроссовер, до трёх миллионов" } },
    { ago: DAY + 89, isUser: true, d: { text: "И чтобы без аварий" } },
    { ago: DAY + 40, d: { text: `Посмотрите этот: ${pageLink(`/cars/${uuid}`)}` } },
    { ago: DAY + 39, t: "images_pack", d: { images: photos } },
    { ago: DAY + 38, t: "document", d: { text: "И видео", link: VIDEO, name: "video.mp4", mime: "video/mp4" } },
    { ago: DAY + 20, isUser: true, answers: 4, d: { text: "Нравится! А что у него с историей?" } },
    {
      ago: DAY + 12,
      t: "document",
      d: { text: "Вот отчёт осмотра", link: INSPECTION_EXAMPLE, name: "Осмотр.pdf", mime: "application/pdf" },
    },
    {
      ago: DAY + 11,
      t: "pay_button",
      d: {
        title: "Безопасная сделка",
        amount: safeDealPrice(prices.calculated.value),
        link: pageLink("/payment-details?mdOrder=1001"),
        type: "kavopay",
      },
    },
    {
      ago: DAY + 10,
      t: "link_button",
      d: {
        text: "С Каво ID отчёт бесплатный",
        link: pageLink("/startAuth?type=force"),
        type: "kavo_id_auth_link",
      },
    },
    { ago: 180, isUser: true, t: "image", d: { ...photos[1]?.d, text: null } },
    { ago: 178, isUser: true, answers: 5, d: { text: "Здесь царапина или блик?" } },
    { ago: 60, answers: 12, d: { text: "Это блик, кузов без повреждений." } },
    {
      ago: 59,
      t: "link_button",
      d: {
        text: "Такой же есть и с меньшим пробегом.",
        title: "Показать",
        link: bareLink("/app/filter?body_type=CROSSOVER"),
      },
    },
    {
      ago: 58,
      d: {
        text: "Что взять с собой на сделку",
        attachments: [{ t: "document", d: { link: LIST, name: "Документы для сделки.txt", mime: "text/plain" } }],
      },
    },
    { ago: 30, t: "rate_button", d: { text: null, link: pageLink("/app/rate") } },
  ];
}
