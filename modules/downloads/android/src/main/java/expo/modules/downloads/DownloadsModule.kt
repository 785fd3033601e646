package expo.modules.downloads

import android.app.DownloadManager
import android.net.Uri
import android.os.Environment
import android.os.ParcelFileDescriptor
import expo.modules.kotlin.Promise
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File
import java.io.IOException
import java.util.concurrent.Executors

private const val DONE = 200
private const val POLL_MS = 200L
private const val START_WAIT_MS = 15_000

/**
 * Has the system's download manager fetch a file: it shows a notification, and leaves the file in the user's "Download".
 * The app gets a copy, since it may not hand on what lies there.
 */
class DownloadsModule : Module() {
  // A transfer takes its time, and the modules' own thread is shared by all of them.
  private val worker = Executors.newCachedThreadPool()

  private val manager: DownloadManager
    get() = appContext.reactContext?.getSystemService(DownloadManager::class.java) ?: throw IOException("This device has no download manager.")

  override fun definition() = ModuleDefinition {
    Name("Downloads")

    // Answers the HTTP status. `place` lies in "Download"; the copy for the app is there when the status is 200.
    AsyncFunction("download") { url: String, headers: Map<String, String>, type: String, place: String, copy: String, promise: Promise ->
      worker.execute {
        try {
          promise.resolve(download(url, headers, type, place, File(requireNotNull(Uri.parse(copy).path))))
        } catch (failure: Exception) {
          promise.reject("ERR_DOWNLOAD", failure.message, failure)
        }
      }
    }

    OnDestroy { worker.shutdown() }
  }

  private fun download(url: String, headers: Map<String, String>, type: String, place: String, copy: File): Int {
    removeEarlier(place)
    val request = DownloadManager.Request(Uri.parse(url))
      .setTitle(copy.name)
      .setMimeType(type)
      .setNotificationVisibility(DownloadManager.Request.VISIBILITY_VISIBLE_NOTIFY_COMPLETED)
      .setDestinationInExternalPublicDir(Environment.DIRECTORY_DOWNLOADS, place)
    headers.forEach { (name, value) -> request.addRequestHeader(name, value) }
    val id = manager.enqueue(request)
    var status = 0
    try {
      status = statusAtEnd(id)
      if (status == DONE) {
        ParcelFileDescriptor.AutoCloseInputStream(manager.openDownloadedFile(id)).use { file -> copy.outputStream().use { file.copyTo(it) } }
      }
    } finally {
      if (status != DONE) manager.remove(id)
    }
    return status
  }

  /** The manager would put the new file beside an earlier one of its name, under another. */
  private fun removeEarlier(place: String) {
    manager.query(DownloadManager.Query().setFilterByStatus(DownloadManager.STATUS_SUCCESSFUL)).use { row ->
      while (row.moveToNext()) {
        val address = row.getString(row.getColumnIndexOrThrow(DownloadManager.COLUMN_LOCAL_URI)) ?: continue
        if (Uri.parse(address).path?.endsWith("/$place") == true) manager.remove(row.getLong(row.getColumnIndexOrThrow(DownloadManager.COLUMN_ID)))
      }
    }
  }

  /** The manager itself would try again for hours, while the user waits. */
  private fun statusAtEnd(id: Long): Int {
    var waited = 0L
    while (true) {
      manager.query(DownloadManager.Query().setFilterById(id)).use { row ->
        if (!row.moveToFirst()) throw IOException("The download was cancelled.")
        val reason = row.getInt(row.getColumnIndexOrThrow(DownloadManager.COLUMN_REASON))
        when (row.getInt(row.getColumnIndexOrThrow(DownloadManager.COLUMN_STATUS))) {
          DownloadManager.STATUS_SUCCESSFUL -> return DONE
          DownloadManager.STATUS_PENDING -> if (waited > START_WAIT_MS) throw IOException("The download does not start.")
          DownloadManager.STATUS_PAUSED, DownloadManager.STATUS_FAILED ->
            if (reason in 400..599) return reason else throw IOException("The download has stopped: $reason")
        }
      }
      Thread.sleep(POLL_MS)
      waited += POLL_MS
    }
  }
}
