import { StyleSheet, View } from "react-native";

/** For every web view of a phone: the library has its own texts, in English. Screens say themselves that a page failed. */
export const webViewTexts = {
  renderError: () => <View style={styles.blank} />,
  downloadingMessage: "Файл загружается",
  lackPermissionToDownloadMessage: "Чтобы сохранить файл, разрешите приложению доступ к памяти телефона",
};

const styles = StyleSheet.create({ blank: { ...StyleSheet.absoluteFill, backgroundColor: "white" } });
