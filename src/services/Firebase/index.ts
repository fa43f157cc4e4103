export { Firebase, FirebaseService } from "./FirebaseService";
export { Messaging } from "./Messaging";
