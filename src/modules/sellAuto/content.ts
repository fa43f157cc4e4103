import { DictionaryAlias } from "@/library/constants/dictionary";
import { images } from "@/library/theme";
import type { BlockInfo } from "@/library/UI/Blocks";
import type { ImageSource } from "@/library/UI/Image";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { list, or, record, type Shape, text } from "@/library/Utils/shapes";
import { webHost } from "@/platform/productSettings";
import { slDescribed } from "@/store/selectors/constants";
import type { RootState } from "@/store/types";

/** A way to sell a car. */
export interface SellTab {
  id: string;
  tabTitle: string;
  background?: ImageSource;
  title?: string;
  items: BlockInfo[];
  actionButtonText?: string;
  /** The link that the main button opens. */
  action: string;
}

interface SellAutoContent {
  title?: string;
  backButtonText?: string;
  tabs: SellTab[];
}

const Picture: Shape<ImageSource> = (value) => text(value) ?? record({ uri: text })(value);
const Content: Shape<SellAutoContent> = record(
  {
    tabs: or(
      list(
        record(
          { id: text, tabTitle: or(text, ""), action: or(text, ""), items: or(list(record({ type: text })), []) },
          { background: Picture, title: text, actionButtonText: text },
        ),
      ),
      [],
    ),
  },
  { title: text, backButtonText: text },
);
const slServerContent = slDescribed(DictionaryAlias.SellAutoScreen, Content);

const advantage = (title: string): BlockInfo => ({ type: "INFO", title: `#### ${title}`, symbol: "✓" });

const builtIn: SellAutoContent = {
  title: "Как вы хотите продать авто?",
  backButtonText: "Не сейчас",
  tabs: [
    {
      id: "buyout",
      tabTitle: "Выкупим авто",
      background: images.SELL_AUTO_BUYOUT,
      title: "Продать авто Велора за 1 день:",
      items: [
        advantage("**Узнать предварительную** стоимость можно онлайн"),
        advantage("**Продажа авто и безопасное перечисление** средств"),
        advantage(`**Не нужно искать покупателей** –${NO_BREAK_SPACE}мы сразу предложим справедливую цену`),
      ],
      actionButtonText: "Оценить авто",
      action: `https://${webHost}/sell_car_velora?utm_source=Duz&utm_medium=sellcar`,
    },
    {
      id: "create-ad",
      tabTitle: "Создать объявление",
      background: images.SELL_AUTO_CREATE_AD,
      title: `Подать объявление о${NO_BREAK_SPACE}продаже авто самостоятельно:`,
      items: [
        advantage(`**Нет ограничений по возрасту и${NO_BREAK_SPACE}пробегу** автомобиля`),
        advantage("**Вы сами определяете стоимость** вашего автомобиля"),
        advantage("**Личная коммуникация** с покупателями"),
      ],
      actionButtonText: "Создать объявление",
      action: `https://${webHost}/my-cars/new?is_show_onboarding=false`,
    },
  ],
};

/** What the server says replaces all that the app knows itself. */
export const slSellAutoScreen = (state: RootState): SellAutoContent => slServerContent(state) ?? builtIn;
