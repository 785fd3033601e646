import ExpoModulesCore
import PDFKit

/// Draws the first page of a PDF file of the app, as a data URL.
public class PdfPageModule: Module {
  public func definition() -> ModuleDefinition {
    Name("PdfPage")

    AsyncFunction("firstPage") { (address: URL, width: Double) -> String in
      guard let page = PDFDocument(url: address)?.page(at: 0) else {
        throw Exception(name: "UnreadablePdf", description: "This file has no page that could be drawn")
      }
      let size = page.bounds(for: .mediaBox).size
      let picture = page.thumbnail(of: CGSize(width: width, height: width * size.height / size.width), for: .mediaBox)
      return "data:image/png;base64," + (picture.pngData()?.base64EncodedString() ?? "")
    }
  }
}
