package com.pelidor.webdata

import android.webkit.CookieManager
import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** What web pages have kept on the phone. */
class WebDataModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebData")

    AsyncFunction("clear") {
      val cookies = CookieManager.getInstance()
      cookies.removeAllCookies(null)
      // Written at once: if the app ended now, they would be back.
      cookies.flush()
      WebStorage.getInstance().deleteAllData()
    }.runOnQueue(Queues.MAIN)
  }
}
