import ExpoModulesCore
import WebKit

/// What web pages have kept on the phone.
public final class WebDataModule: Module {
  public func definition() -> ModuleDefinition {
    Name("WebData")

    OnCreate {
      // An answer that is kept could come again, with old data or without any network.
      URLCache.shared.memoryCapacity = 0
      URLCache.shared.diskCapacity = 0
    }

    AsyncFunction("clear") { (promise: Promise) in
      // What answers to the app itself have left. Android keeps their cookies with those of the pages.
      HTTPCookieStorage.shared.removeCookies(since: .distantPast)
      URLCache.shared.removeAllCachedResponses()
      let types = WKWebsiteDataStore.allWebsiteDataTypes()
      WKWebsiteDataStore.default().removeData(ofTypes: types, modifiedSince: .distantPast) {
        promise.resolve()
      }
    }
    .runOnQueue(.main)
  }
}
