import { type ReactNode, useEffect, useRef, useState } from "react";
import { Animated } from "react-native";
import { images } from "@/library/theme";
import * as kit from "@/library/UI";
import { IconsSVG } from "@/library/UI/Svg";
import { Validates } from "@/library/Validates";

/** What the index of the kit exports besides components. */
type Helper =
  | "AvatarBadgeType"
  | "BlockType"
  | "GalleryItemType"
  | "groupItems"
  | "SellFlyerBlockType"
  | "STORY_PORTAL_NAME"
  | "TextMask"
  | "useForm"
  | "useFormField"
  | "useSkeleton"
  | "useSlide";

type ComponentName = Exclude<keyof typeof kit, Helper>;

const none = () => undefined;
const LONG = "Длинный текст, который на узком экране не помещается в одну строку и переносится на следующую";
const PHOTO = "/pictures/interiors/dark.webp";
const PHOTOS = [1, 2, 3].map((id) => ({ id: String(id), source: { uri: `${PHOTO}?${id}` } }));
const WORDS = ["Седан", "Внедорожник 5 дверей", "Хэтчбек", "Универсал", "Лифтбек"];
const ITEMS = WORDS.map((title, id) => ({ id, title, text: title, name: title }));
const NOTE = "ООО «Ромашка», ИНН 7700000000";
const CITY = "Петропавловск-Камчатский";
const MARKDOWN = `# Правила\n\n${LONG}, **важно** и "в кавычках".\n\n- velora.ru/auto\n- www.velora.ru`;

const text = (words: string) => <kit.Text>{words}</kit.Text>;
const box = (words: string, height = 48) => (
  <kit.View style={{ height, justifyContent: "center", padding: 8, backgroundColor: "#dde6ee" }}>
    {text(words)}
  </kit.View>
);

/** Opens what is shown only after a press or a call. */
function Opened({ label, children }: { label: string; children(isShow: boolean, close: () => void): ReactNode }) {
  const [isShow, setShow] = useState(true);
  return (
    <>
      <kit.Button around text={label} onAction={() => setShow(true)} />
      {children(isShow, () => setShow(false))}
    </>
  );
}

function ScreenSample() {
  const { form, values, isSubmitting } = kit.useForm({ initial: { body: "", city: "" }, onSubmit: none });
  return (
    <kit.Screen
      title="Какой кузов ищете?"
      onBack={none}
      bottom={<kit.Button main text="Отправить" isLoadBar={isSubmitting} onAction={form.submit} />}
    >
      {WORDS.map((word) => (
        <kit.Checker
          key={word}
          title={word}
          value={word === values.body}
          onValueChange={() => form.change("body", word)}
        />
      ))}
      <kit.FormField form={form} name="city" title="Город" placeholder="Москва" validate={Validates.required} />
    </kit.Screen>
  );
}

function FormFieldSample() {
  const { form } = kit.useForm({ initial: { phone: "" }, onSubmit: none });
  const mask = kit.TextMask.type.phone;
  return (
    <kit.Padded>
      <kit.FormField form={form} name="phone" title="Телефон" mask={mask} validate={Validates.validatePhone} />
      <kit.Button main text="Отправить" onAction={form.submit} />
    </kit.Padded>
  );
}

function FloatedHeaderSample() {
  const offset = useRef(new Animated.Value(0)).current;
  const onScroll = Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], { useNativeDriver: true });
  return (
    <kit.View style={{ flex: 1 }}>
      <kit.FloatedHeader
        screenScrollOffset={offset}
        interpolationEndOffset={300}
        title={text("Kia Rio")}
        actionsConfig={[
          {
            id: "share",
            "aria-label": "Поделиться",
            icon: <kit.Image source={images.IC_SHARE_BOLD} style={{ width: 16, height: 16 }} />,
          },
        ]}
        onBack={none}
        onStatusBarThemeChange={none}
      />
      <kit.ScrollView onScroll={onScroll}>
        {WORDS.map((word) => (
          <kit.View key={word}>{box(word, 300)}</kit.View>
        ))}
      </kit.ScrollView>
    </kit.View>
  );
}

function ToastSample() {
  const toast = useRef<kit.CustomToastHandle>(null);
  useEffect(() => toast.current?.handleOpen({ text: LONG, time: 600_000, onAction: none }), []);
  return (
    <kit.View style={{ flex: 1 }}>
      <kit.CustomToast ref={toast} />
    </kit.View>
  );
}

function AdActionSample() {
  const sheet = useRef<kit.AdActionHandle>(null);
  useEffect(() => sheet.current?.handleOpen("7", "published"), []);
  const reasons = ITEMS.map(({ id, title }) => ({ id, type: title, title }));
  return (
    <kit.ModalAdAction
      ref={sheet}
      unpublishReasons={reasons}
      onOpenEditForm={none}
      onDeleteAd={none}
      onSendModeration={none}
      onUnpublishAd={none}
    />
  );
}

/** Each component as it may stand in a screen. */
export const samples: Record<ComponentName, () => ReactNode> = {
  ActivityIndicator: () => <kit.ActivityIndicator aria-label="Загрузка" />,
  AdComment: () => <kit.AdComment adInfo={{ message: LONG, review_data: { price: { message: LONG } } }} />,
  AdsTag: () => (
    <kit.View style={{ height: 48 }}>
      <kit.AdsTag text={NOTE} />
    </kit.View>
  ),
  AnimatedBottomSheet: () => <kit.AnimatedBottomSheet renderChildren={() => text(LONG)} />,
  AvatarDimmerBadge: () => <kit.AvatarDimmerBadge label="Снято" />,
  Badge: () => <kit.Badge newCount={120} maxCount={99} />,
  Blocks: () => (
    <kit.Blocks
      blocks={[
        { type: kit.BlockType.TITLE, title: "Как это работает", tooltip: { tooltipTitle: "Подробно" } },
        { type: kit.BlockType.INFO, symbol: "1", title: "Заявка", text: LONG },
        { type: kit.BlockType.BUTTON, title: "Оставить заявку", link: "https://velora.ru" },
      ]}
    />
  ),
  BottomPanel: () => <kit.BottomPanel positionAbsolute={false} />,
  BottomSheet: () => (
    <Opened label="Открыть">
      {(isShow, close) => (
        <kit.BottomSheet isShow={isShow} title="Семейное положение" onClose={close}>
          {text(LONG)}
          <kit.Button main text="Готово" onAction={close} />
        </kit.BottomSheet>
      )}
    </Opened>
  ),
  BottomToolPanel: () => (
    <kit.BottomToolPanel positionAbsolute={false}>
      <kit.Button main text="Далее" />
    </kit.BottomToolPanel>
  ),
  Button: () => (
    <kit.Padded>
      <kit.Button main text="Показать предложения" />
      <kit.Button around icon={images.IC_PHONE} text="Позвонить" />
      <kit.Button simple text="Очистить" />
      <kit.Button full isLoadBar text="Отправить" aria-label="Отправить" />
      <kit.Button full text={LONG} />
    </kit.Padded>
  ),
  BuyoutFlyer: () => (
    <kit.BuyoutFlyer title="Выкупим авто" description={LONG} buttonText="Оставить заявку" uri="/" finishButtonId="f" />
  ),
  BuyoutModal: () => (
    <Opened label="Открыть">
      {(isShow, close) => (
        <kit.BuyoutModal
          isShow={isShow}
          title="Выкупим авто"
          points={[{ title: "Быстро", text: LONG }]}
          buttonText="Оставить заявку"
          uri="/"
          finishButtonId="f"
          onClose={close}
        />
      )}
    </Opened>
  ),
  CardAuto: () => (
    <kit.CardAuto
      isPublished
      idCar="1"
      name="Mercedes-Benz GLE-класс AMG Coupe"
      price="12 250 000"
      creditPrice="250 000"
      mileage="Новый"
      engine="2.0 л / 150 л.с."
      city={CITY}
      photoList={PHOTOS}
      label={{ id: "sale", title: "- 100 000 ₽" }}
      bages={[{ id: "gift", title: "+ подарок", color: "#00a35c" }]}
      renderSpecialComponent={() => <kit.Favorite />}
      onAction={none}
      onPressCredit={none}
    />
  ),
  CardChat: () => (
    <kit.CardChat
      id="1"
      name="Kia Rio, 2019"
      data="12:40"
      price="850 000 ₽"
      lastMessage={LONG}
      newCount={3}
      onAction={none}
    />
  ),
  Carousel: () => (
    <kit.Carousel
      focusable
      role="group"
      aria-label="Кузова"
      items={ITEMS}
      itemWidth={300}
      itemHeight={80}
      renderItem={({ item }) => box(item.title, 80)}
    />
  ),
  CarSelectionFlyer: () => <kit.CarSelectionFlyer onAction={none} />,
  CarVeloraFlyer: () => <kit.CarVeloraFlyer />,
  CharacteristicsList: () => (
    <kit.CharacteristicsList
      isPublished
      characteristics={[
        { id: 1, title: "Двигатель", value: "2.0 л / 150 л.с. / Бензин" },
        { id: 2, title: "Владельцев по паспорту", value: 3 },
      ]}
    />
  ),
  Checker: () => <kit.Checker value title={LONG} />,
  CheckerGroup: () => (
    <kit.CheckerGroup
      elements={[
        { value: 1, label: "На год", price: 5000 },
        { value: 2, label: LONG },
      ]}
    />
  ),
  ChoiceSheet: () => (
    <Opened label="Открыть">
      {(isShow, close) => (
        <kit.ChoiceSheet
          isShow={isShow}
          title="Кузов"
          items={WORDS.map((title) => ({ title, value: title }))}
          value={WORDS[1]}
          onChoose={close}
          onClose={close}
        />
      )}
    </Opened>
  ),
  ClearTextInput: () => <kit.ClearTextInput isShow />,
  Collaps: () => (
    <kit.Collaps initIsShow title="Комплектация" number={12} showNumber>
      {text(LONG)}
    </kit.Collaps>
  ),
  CollapsibleList: () => (
    <kit.CollapsibleList
      items={ITEMS}
      visibleItemsNumberWhenCollapsed={2}
      renderItem={({ id, title }) => <kit.Text key={id}>{title}</kit.Text>}
      renderCollapseButton={({ isCollapsed, setCollapsed }) => (
        <kit.Button simple text={isCollapsed ? "Ещё" : "Свернуть"} onAction={() => setCollapsed(!isCollapsed)} />
      )}
    />
  ),
  CustomToast: () => <ToastSample />,
  Divider: () => <kit.Divider />,
  DocList: () => <kit.DocList onLoadDoc={none} onSaveDoc={none} onOpenGallery={none} />,
  Dots: () => <kit.Dots length={8} currentIndex={3} />,
  DUZTooltip: () => <kit.DUZTooltip tooltip={{ title: "Проверено", text: LONG, color: "#eef" }} />,
  EditBtn: () => <kit.EditBtn />,
  ErrorBubble: () => <kit.ErrorBubble text={LONG} />,
  FadeImage: () => <kit.FadeImage source={{ uri: PHOTO }} style={{ width: 200, height: 120 }} />,
  Favorite: () => <kit.Favorite isFavorites />,
  FavoriteIcon: () => <kit.FavoriteIcon isEnabled />,
  FavoriteIconTransition: () => <kit.FavoriteIconTransition iconSize={24} isFavorite />,
  Field: () => (
    <kit.Field title="Кузов" error="Обязательное поле">
      <kit.ScrolledRadioButton items={ITEMS} />
    </kit.Field>
  ),
  FlatList: () => <kit.FlatList data={ITEMS} renderItem={({ item }) => <kit.SelectItem title={item.title} />} />,
  FloatedHeader: () => <FloatedHeaderSample />,
  FloatingElement: () => (
    <kit.View style={{ height: 120 }}>
      <kit.FloatingElement position="bottomRight" margin={16}>
        {text("В углу")}
      </kit.FloatingElement>
    </kit.View>
  ),
  Footer: () => (
    <kit.Footer>
      <kit.Footer.Text>{CITY}</kit.Footer.Text>
    </kit.Footer>
  ),
  FormField: () => <FormFieldSample />,
  Grid: () => (
    <kit.Grid
      data={ITEMS}
      rowLength={2}
      gap={8}
      renderItem={({ item, itemWidth }) => (
        <kit.View key={item.id} style={{ width: itemWidth }}>
          {box(item.title)}
        </kit.View>
      )}
    />
  ),
  Header: () => (
    <kit.Header
      leftItem={{ icon: images.IC_ARROW_LEFT, onAction: none }}
      centerItem={{ text: LONG, subtitle: "был в сети недавно" }}
      rightItem={{ icon: images.IC_SHARE, iconHasBadge: true, onAction: none }}
    />
  ),
  HeaderBackground: () => <kit.HeaderBackground />,
  HorizontalCollaps: () => <kit.HorizontalCollaps width={200}>{box("Сбоку")}</kit.HorizontalCollaps>,
  HtmlRender: () => (
    <kit.HtmlRender
      htmlContent={`<h2>Документы</h2><p>${LONG} <a href="https://velora.ru">на сайте</a></p><ul><li>ПТС</li></ul>
        <a href="https://velora.ru/photo"><img src="${globalThis.location?.origin}${PHOTO}" alt="Салон" width="1200" height="800"></a>`}
    />
  ),
  HyperLink: () => <kit.HyperLink text="Читайте [правила|https://velora.ru/rules] или velora.ru/help" />,
  Image: () => <kit.Image isFast source={PHOTO} aria-label="Салон" style={{ width: 200, height: 120 }} />,
  Insure: () => <kit.Insure radioGroup={[{ value: 1, label: "На год", price: 5000 }]} sendAnalytics={none} />,
  Label: () => <kit.Label title="Новинка" color="#28557a" />,
  LabelList: () => <kit.LabelList items={ITEMS} />,
  LinearGradient: () => <kit.LinearGradient colors={["#000", "#fff"]} style={{ height: 48 }} />,
  ListingAutoCard: () => (
    <kit.ListingAutoCard
      name="Mercedes-Benz GLE-класс AMG Coupe, 2019"
      price="12 250 000 ₽"
      pricePrefix="от"
      characterstics={ITEMS.slice(0, 4).map(({ id, title }) => ({ id: String(id), content: title }))}
      galleryItems={PHOTOS.map((photo) => ({ ...photo, type: kit.GalleryItemType.Image }))}
      renderFooter={
        <>
          <kit.Footer.Text>{CITY}</kit.Footer.Text>
          <kit.Footer.ActionButton aria-label="В избранное">
            <kit.FavoriteIcon />
          </kit.Footer.ActionButton>
        </>
      }
      onPress={none}
    />
  ),
  Markdown: () => <kit.Markdown>{MARKDOWN}</kit.Markdown>,
  ModalAdAction: () => <AdActionSample />,
  MultiStateChecker: () => <kit.MultiStateChecker value="partiallyChecked" aria-label="Все марки" />,
  Notice: () => (
    <kit.Notice image={images.IMG_FAVORITES_EMPTY} title="Пока пусто" text={LONG} onRetry={none}>
      <kit.Button around text="Искать автомобили" />
    </kit.Notice>
  ),
  NotifyView: () => <kit.NotifyView comment={LONG} />,
  NotPublished: () => (
    <kit.View style={{ height: 80 }}>
      <kit.NotPublished labelContainerHeight={80} />
    </kit.View>
  ),
  Padded: () => (
    <kit.Padded>
      {text(LONG)}
      {text(LONG)}
    </kit.Padded>
  ),
  OrLine: () => <kit.OrLine />,
  Paragraph: () => <kit.Paragraph simbol={1} text={LONG} hint="Подсказка" />,
  Picker: () => <kit.Picker options={WORDS} onPress={none} />,
  Placeholder: () => <kit.Placeholder>{box(LONG)}</kit.Placeholder>,
  PlayButtonIcon: () => <kit.PlayButtonIcon />,
  ProgressBar: () => <kit.ProgressBar progressPercent={40} />,
  PromoFlyer: () => (
    <kit.Padded>
      {["v1", "v2", "v3", "v4", "v5", "advert"].map((type) => (
        <kit.PromoFlyer
          key={type}
          isClose
          type={type}
          id={type}
          link="https://velora.ru"
          title="Автокредит за один день"
          mainText={LONG}
          image={PHOTO}
          btnText="Подробнее"
          toolTip={{ text: LONG }}
        />
      ))}
    </kit.Padded>
  ),
  Questionnaire: () => (
    <kit.Questionnaire
      steps={{ title: "Какой кузов ищете?", options: WORDS.map((title) => ({ key: title, title })) }}
    />
  ),
  RadioButton: () => <kit.RadioButton items={ITEMS} />,
  RangeSlider: () => <kit.RangeSlider aria-label="Цена" min={0} max={100} values={[20, 60]} />,
  RecyclerList: () => (
    <kit.View style={{ height: 400 }}>
      <kit.RecyclerList data={ITEMS} rowRenderer={(_type, item) => <kit.SelectItem title={item.title} />} />
    </kit.View>
  ),
  Screen: () => <ScreenSample />,
  ScrollableModal: () => (
    <Opened label="Открыть">
      {(isShow, close) => (
        <kit.ScrollableModal
          isShow={isShow}
          renderHeader={() => text("Заголовок")}
          renderContent={(renderBody, renderBottom) => (
            <>
              {renderBody(() => text(LONG))}
              {renderBottom(() => (
                <kit.Button main text="Готово" onAction={close} />
              ))}
            </>
          )}
          onCloseModal={close}
        />
      )}
    </Opened>
  ),
  ScrolledRadioButton: () => <kit.ScrolledRadioButton items={ITEMS} selectedId={1} />,
  ScrollShadow: () => (
    <kit.View>
      {text(LONG)}
      <kit.ScrollShadow />
    </kit.View>
  ),
  ScrollView: () => <kit.ScrollView>{text(LONG)}</kit.ScrollView>,
  SearchPanel: () => <kit.SearchPanel onClear={none} />,
  SelectedText: () => <kit.SelectedText text="Внедорожник" boldText="вне" boldStyle={{ fontWeight: "700" }} />,
  SelectImageItem: () => <kit.SelectImageItem title="Седан" image={PHOTO} imageStyle={{ width: 200, height: 120 }} />,
  SelectItem: () => <kit.SelectItem value title={LONG} />,
  SellFlyer: () => <kit.SellFlyer title="Подберём авто" buttonText="Подобрать" image={PHOTO} onPress={none} />,
  SellFlyerBuilder: () => (
    <kit.SellFlyerBuilder
      backgroundColor="#28557a"
      blocks={[
        { type: "title", text: "Продайте быстрее" },
        { type: "listItem", text: LONG, image: PHOTO },
        { type: "button", text: "Подробнее" },
      ]}
    />
  ),
  Separator: () => <kit.Separator height="l" />,
  SequenceLooper: () => (
    <kit.SequenceLooper
      elements={WORDS}
      placementAppearanceTimeout={1000}
      renderPlacement={(word) => text(word ?? "")}
    />
  ),
  SimpleModal: () => (
    <Opened label="Открыть">
      {(isShow, close) => (
        <kit.SimpleModal aria-label="Подсказка" isShow={isShow} handleCloseModal={close}>
          {text(LONG)}
        </kit.SimpleModal>
      )}
    </Opened>
  ),
  Skeleton: () => (
    <kit.Skeleton enabled>
      <kit.Skeleton.View width={200} height={48} />
    </kit.Skeleton>
  ),
  Slider: () => (
    <kit.Slider title="Первоначальный взнос" symbol="₽" maximumValue={3_500_000} step={50_000} initValue={500_000} />
  ),
  Story: () => (
    <kit.Story
      items={[{ id: 1, items: [{ uri: PHOTO, title: "Первый слайд", urlDetailInfo: "https://velora.ru" }] }]}
    />
  ),
  StoryList: () => <kit.StoryList isShow data={ITEMS.map(({ id, title }) => ({ id, label: title, uri: PHOTO }))} />,
  Svg: () => <kit.Svg source={IconsSVG.IC_CALENDAR} />,
  Switch: () => <kit.Switch aria-label="Уведомления" initValue onValueChange={none} />,
  SwitchOption: () => <kit.SwitchOption text={`${LONG} [правила](https://velora.ru)`} onValueChange={none} />,
  TabSwitcher: () => (
    <kit.TabSwitcher initialValue={1} buttons={ITEMS.slice(0, 3).map(({ id, title }) => ({ value: id, title }))} />
  ),
  Tag: () => <kit.Tag text="Выгодная цена" icon={images.DISCOUNT} tooltip={{ text: LONG }} />,
  Text: () => <kit.Text boldText={["экране"]}>{LONG}</kit.Text>,
  TextField: () => (
    <kit.Padded>
      <kit.TextField title="Дата рождения" placeholder="31.12.2000" icon={images.IC_SEARCH} />
      <kit.TextField title={LONG} error="Не верный формат заполнения" initValue={LONG} />
      <kit.TextField title="Комментарий" multiline placeholder={LONG} />
    </kit.Padded>
  ),
  TextInput: () => <kit.TextInput aria-label="Имя" placeholder="Имя" />,
  ToolTip: () => <kit.ToolTip text={LONG} />,
  TreeList: () => (
    <kit.View style={{ height: 400 }}>
      <kit.TreeList
        dataMap={ITEMS}
        renderNode={({ item, toggle }) => <kit.Button text={item.title} simple onAction={toggle} />}
        toggleCategory={none}
      />
    </kit.View>
  ),
  UserCard: () => <kit.UserCard isAuth userInfo={{ fullName: LONG, abbreviation: "аб", phone: "+7 900 000-00-01" }} />,
  VideoPreview: () => <kit.VideoPreview isViewable source={{ uri: "/none.webm" }} onAction={none} />,
  VideoTag: () => <kit.VideoTag />,
  VideoView: () => <kit.VideoView source={{ uri: "/none.webm" }} style={{ height: 200 }} />,
  View: () => (
    <kit.View wave horizontal>
      {box(LONG)}
    </kit.View>
  ),
  WebView: () => <kit.WebView source={{ uri: "/site/sell_car_velora/" }} style={{ height: 300 }} />,
  WithSuffix: () => <kit.WithSuffix renderSuffix={() => text("₽")}>{text("100 000")}</kit.WithSuffix>,
};
