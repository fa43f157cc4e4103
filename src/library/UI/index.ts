// The whole kit. Screens import each component by its own path, so that they load only what they use.
export { ActivityIndicator } from "./ActivityIndicator";
export { AdComment } from "./AdComment";
export { AdsTag } from "./AdsTag";
export { AnimatedBottomSheet } from "./AnimatedBottomSheet";
export { Badge } from "./Badge";
export { type BlockInfo, Blocks, BlockType } from "./Blocks";
export { BottomPanel } from "./BottomPanel";
export { BottomToolPanel } from "./BottomToolPanel";
export { Button } from "./Button";
export { BuyoutFlyer } from "./BuyoutFlyer";
export { BuyoutModal } from "./BuyoutModal";
export { CardAuto } from "./CardAuto";
export { AvatarBadgeType, AvatarDimmerBadge, CardChat } from "./CardChat";
export { Carousel, useSlide } from "./Carousel";
export { CarSelectionFlyer } from "./CarSelectionFlyer";
export { CarVeloraFlyer } from "./CarVeloraFlyer";
export { CharacteristicsList } from "./CharacteristicsList";
export { Checker } from "./Checker";
export { CheckerGroup } from "./CheckerGroup";
export { ClearTextInput } from "./ClearTextInput";
export { Collaps } from "./Collaps";
export { CollapsibleList } from "./CollapsibleList";
export { CustomToast, type CustomToastHandle } from "./CustomToast";
export { Divider } from "./Divider";
export { DocList } from "./DocList";
export { Dots } from "./Dots";
export { DUZTooltip } from "./DUZTooltip";
export { EditBtn } from "./EditBtn";
export { EmptyListPlaceholder } from "./EmptyListPlaceholder";
export { ErrorBubble } from "./ErrorBubble";
export { FadeImage } from "./FadeImage";
export { Favorite } from "./Favorite";
export { FavoriteIconTransition } from "./FavoriteIconTransition";
export { FlatList } from "./FlatList";
export { FloatedHeader } from "./FloatedHeader";
export { FloatingElement } from "./FloatingElement";
export { Grid, groupItems } from "./Grid";
export { Header, type HeaderItem } from "./Header";
export { HeaderBackground } from "./HeaderBackground";
export { HorizontalCollaps } from "./HorizontalCollaps";
export { HtmlRender } from "./HtmlRender";
export { HyperLink } from "./HyperLink";
export { Image } from "./Image";
export { Insure } from "./Insure";
export { Label } from "./Label";
export { LinearGradient } from "./LinearGradient";
export {
  FavoriteIcon,
  Footer,
  GalleryItemType,
  LabelList,
  ListingAutoCard,
  NotPublished,
  VideoTag,
} from "./ListingAutoCard";
export { Markdown } from "./Markdown";
export { type AdActionHandle, ModalAdAction } from "./ModalAdAction";
export { MultiStateChecker } from "./MultiStateChecker";
export { NotifyView } from "./NotifyView";
export { Paragraph } from "./Paragraph";
export { Picker } from "./Picker";
export { PlayButtonIcon } from "./PlayButtonIcon";
export { ProgressBar } from "./ProgressBar";
export { PromoFlyer } from "./PromoFlyer";
export { Questionnaire } from "./Questionnaire";
export { type ChoiceMap, RadioButton, type RadioItem } from "./RadioButton";
export { RangeSlider, type RangeSliderHandle } from "./RangeSlider";
export { RecyclerList } from "./RecyclerList";
export { ScrollableModal } from "./ScrollableModal";
export { ScrolledRadioButton } from "./ScrolledRadioButton";
export { ScrollShadow } from "./ScrollShadow";
export { ScrollView } from "./ScrollView";
export { SearchPanel } from "./SearchPanel";
export { SelectedText } from "./SelectedText";
export { SelectImageItem } from "./SelectImageItem";
export { SelectItem } from "./SelectItem";
export { SellFlyer } from "./SellFlyer";
export { SellFlyerBlockType, SellFlyerBuilder } from "./SellFlyerBuilder";
export { Separator } from "./Separator";
export { SequenceLooper } from "./SequenceLooper";
export { SimpleModal } from "./SimpleModal";
export { Skeleton, useSkeleton } from "./Skeleton";
export { Slider } from "./Slider";
export { STORY_PORTAL_NAME, Story } from "./Story";
export { StoryList } from "./StoryList";
export { Switch } from "./Switch";
export { SwitchOption } from "./SwitchOption";
export { TabSwitcher, type TabSwitcherHandle } from "./TabSwitcher";
export { Text } from "./Text";
export { TextInput, TextMask } from "./TextInput";
export { ToolTip } from "./ToolTip";
export { TreeList } from "./TreeList";
export { UserCard } from "./UserCard";
export { VideoPreview } from "./VideoPreview";
export { VideoView } from "./VideoView";
export { View } from "./View";
export { WebView } from "./WebView";
export { WithSuffix } from "./WithSuffix";
