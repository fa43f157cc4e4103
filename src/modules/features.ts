import { type KeysOf, type Missing, shows } from "@/feature";
import { adList } from "./adList";
import { adsubmission } from "./adsubmission";
import { agreements } from "./agreements";
import { captcha } from "./captcha";
import { carBuyback } from "./carBuyback";
import { carSelection } from "./carSelection";
import { chat } from "./chat";
import { creditRating } from "./creditRating";
import { delivery } from "./delivery";
import { entername } from "./entername";
import { favorites } from "./favorites";
import { fileviewer } from "./fileviewer";
import { filter } from "./filter";
import { forceupdate } from "./forceupdate";
import { gallery } from "./gallery";
import { info } from "./info";
import { infocar } from "./infocar";
import { insurePaymentSuccess } from "./insurePaymentSuccess";
import { kavoid } from "./kavoid";
import { landings } from "./landings";
import { leadFlow } from "./leadFlow";
import { listcar } from "./listcar";
import { listchat } from "./listchat";
import { news } from "./news";
import { offers } from "./offers";
import { offline } from "./offline";
import { onboarding } from "./onboarding";
import { orderInfo } from "./orderInfo";
import { pdfviewer } from "./pdfviewer";
import { personalization } from "./personalization";
import { polls } from "./polls";
import { popup } from "./popup";
import { profile } from "./profile";
import { promoOffers } from "./promoOffers";
import { rating } from "./rating";
import { report } from "./report";
import { reports } from "./reports";
import { search } from "./search";
import { secondCallForm } from "./secondCallForm";
import { sellAuto } from "./sellAuto";
import { story } from "./story";
import { subsearchedit } from "./subsearchedit";
import { suggest } from "./suggest";
import { toast } from "./toast";
import { tools } from "./tools";
import { tutorial } from "./tutorial";
import { videoviewer } from "./videoviewer";
import { wallet } from "./wallet";
import { webview } from "./webview";
import { youtubeVideo } from "./youtubeVideo";

/**
 * What the app is made of: the product's map, by the areas that a user knows. A new feature is one line more. State
 * without a feature, such as `user`, `options` and `dictionaries`, lies in `store/slices.ts`.
 */
const map = {
  search: [
    shows(search, "the home screen: search field, stories, banners, the shelf of services, rows of cars", {
      promo: "banners, popups and flyers of all screens",
      home: "which parts of the home screen have come",
    }),
    shows(suggest, "the search field with its hints"),
    shows(filter, "the filter with its lists: brands, places, colours"),
    shows(listcar, "the list of cars that a search finds", {
      searcher: "the filter, the cars found, and the car whose card is open (`openCar`)",
    }),
    shows(favorites, "the tab with the cars and searches that the user keeps", {
      favorites: "the cars",
      searchsub: "the searches",
    }),
    shows(subsearchedit, "a saved search: its name, and how often it tells of new cars"),
    shows(carSelection, "the service that finds a car for the user"),
  ],
  car: [
    // Its rows are listed in `widgets.ts`; the car is `openCar` in the slice `searcher`.
    shows(infocar, "the car's card, from the photos to similar cars; also that of an own ad"),
    shows(gallery, "the photos as large as they come"),
    shows(delivery, "the choice of the city that the car is brought to"),
    shows(report, "the report on a car's history", { report: "the reports, and which one is open" }),
    shows(reports, "the list of the reports that the user has got"),
  ],
  selling: [
    shows(sellAuto, "the ways to sell a car"),
    shows(adsubmission, "the ad's form, step by step", { ad: "the draft, and the fields that it may have" }),
    shows(adList, "the user's own ads"),
    shows(tutorial, "the hints that point at what a seller needs"),
    shows(carBuyback, "the page on which the product buys a car itself"),
  ],
  chat: [
    shows(listchat, "the tab with all chats"),
    shows(chat, "one chat: its messages, and what can be sent", {
      chat: "all chats with their messages",
      chatDrafts: "what was typed and not sent",
    }),
  ],
  account: [
    shows(profile, "the tab with the user's own page", { employee: "whether an employee may enter his number" }),
    shows(kavoid, "the login, by the identity service or by phone"),
    shows(captcha, "the picture code before a login", { captcha: "the picture, and what was typed" }),
    shows(entername, "the user's name, and accounts that are blocked, outdated or to be deleted"),
    shows(agreements, "what the user has agreed to"),
  ],
  money: [
    shows(offers, "the loans that banks offer, and what became of the user's requests", { credit: "the payment" }),
    shows(creditRating, "the user's credit rating"),
    shows(personalization, "an offer made for his credit rating"),
    shows(leadFlow, "a credit request that began in the bank's app"),
    shows(secondCallForm, "what the bank asks before it decides", { secondCall: "the answers so far" }),
    shows(wallet, "the money on the user's account, and where it went", { wallet: "the balance and its changes" }),
    shows(orderInfo, "an order that is to be paid", { orderInfo: "the order" }),
    shows(insurePaymentSuccess, "the thanks for a paid insurance"),
  ],
  newsAndOffers: [
    shows(news, "the news of the product", { news: "the news, and what the user thinks of them" }),
    shows(promoOffers, "the banners of the home screen on a screen of their own"),
    shows(story, "the stories, played one after the other", { story: "the stories, and which were seen" }),
    shows(landings, "the pages of single brands", { tesla: "the model asked for", chery: "the model asked for" }),
    shows(polls, "questions to the user", { polls: "the polls, and which are done" }),
  ],
  overEverything: [
    shows(onboarding, "what a new user is shown first"),
    shows(popup, "pages that the content service describes"),
    shows(info, "notices that want an answer: an error, a finished ad, missing documents"),
    shows(toast, "a short notice that goes by itself"),
    shows(offline, "the notice that there is no network"),
    shows(rating, "the question how the user likes the app"),
    shows(forceupdate, "the offer of a newer version", { inAppUpdate: "how far its download is" }),
  ],
  tools: [
    shows(webview, "pages of the web"),
    shows(pdfviewer, "documents"),
    shows(fileviewer, "files that another app opens"),
    shows(videoviewer, "a video as large as the screen"),
    shows(youtubeVideo, "a video of a public service"),
    shows(tools, "the developers' own screen", { dev: "what it has set" }),
  ],
};

export const features = Object.values(map).flat();
export type ScreenName = KeysOf<(typeof features)[number], "screens">;

type Listed<Name extends "brought by a feature on this map"> = Name;
/** What the compiler names here was declared as a slice, a group of actions or a screen, but no door brings it. */
export type Unlisted = Listed<Missing<(typeof features)[number]>>;
