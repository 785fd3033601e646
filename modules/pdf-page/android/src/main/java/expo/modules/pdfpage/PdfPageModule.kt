package expo.modules.pdfpage

import android.graphics.Bitmap
import android.graphics.Color
import android.graphics.pdf.PdfRenderer
import android.net.Uri
import android.os.ParcelFileDescriptor
import android.util.Base64
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.ByteArrayOutputStream
import java.io.File

/** Draws the first page of a PDF file of the app, as a data URL. */
class PdfPageModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PdfPage")

    AsyncFunction("firstPage") { address: String, width: Int ->
      val file = File(requireNotNull(Uri.parse(address).path))
      val renderer = PdfRenderer(ParcelFileDescriptor.open(file, ParcelFileDescriptor.MODE_READ_ONLY))
      renderer.use {
        renderer.openPage(0).use { page ->
          val picture = Bitmap.createBitmap(width, width * page.height / page.width, Bitmap.Config.ARGB_8888)
          picture.eraseColor(Color.WHITE)
          page.render(picture, null, null, PdfRenderer.Page.RENDER_MODE_FOR_DISPLAY)
          val content = ByteArrayOutputStream()
          picture.compress(Bitmap.CompressFormat.PNG, 100, content)
          "data:image/png;base64," + Base64.encodeToString(content.toByteArray(), Base64.NO_WRAP)
        }
      }
    }
  }
}
