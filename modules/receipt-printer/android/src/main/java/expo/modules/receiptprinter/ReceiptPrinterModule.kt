package expo.modules.receiptprinter

import android.annotation.SuppressLint
import android.app.PendingIntent
import android.bluetooth.BluetoothAdapter
import android.bluetooth.BluetoothClass
import android.bluetooth.BluetoothManager
import android.content.Context
import android.content.Intent
import android.hardware.usb.UsbConstants
import android.hardware.usb.UsbDevice
import android.hardware.usb.UsbEndpoint
import android.hardware.usb.UsbInterface
import android.hardware.usb.UsbManager
import expo.modules.kotlin.Promise
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.IOException
import java.util.UUID
import java.util.concurrent.Executors

private val SERIAL_PORT = UUID.fromString("00001101-0000-1000-8000-00805F9B34FB")
private const val USB_CHUNK = 4096
private const val USB_TIMEOUT_MS = 10_000
private const val PERMISSION_WAIT_MS = 20_000
private const val PERMISSION_POLL_MS = 200

private class Line(val write: (ByteArray) -> Unit, val close: () -> Unit)

/** Writes bytes to a paired Bluetooth printer or to one on USB. The app asks for the Bluetooth permission beforehand. */
@SuppressLint("MissingPermission")
class ReceiptPrinterModule : Module() {
  // Printers are slow, and the modules' own thread is shared by all of them.
  private val worker = Executors.newSingleThreadExecutor()
  private var line: Line? = null

  private val context: Context get() = requireNotNull(appContext.reactContext)
  private val usb: UsbManager get() = context.getSystemService(UsbManager::class.java) ?: throw IOException("This device has no USB.")
  private val bluetooth: BluetoothAdapter
    get() = context.getSystemService(BluetoothManager::class.java)?.adapter?.takeIf { it.isEnabled } ?: throw IOException("Switch Bluetooth on.")

  override fun definition() = ModuleDefinition {
    Name("ReceiptPrinter")

    AsyncFunction("list") { kind: String, promise: Promise ->
      answer(promise) { if (kind == "usb") usbPrinters() else pairedDevices() }
    }

    AsyncFunction("connect") { kind: String, address: String, promise: Promise ->
      answer(promise) {
        disconnect()
        line = if (kind == "usb") usbLine(address) else bluetoothLine(address)
        null
      }
    }

    AsyncFunction("write") { bytes: ByteArray, promise: Promise ->
      answer(promise) {
        (line ?: throw IOException("No printer is connected.")).write(bytes)
        null
      }
    }

    AsyncFunction("close") { promise: Promise ->
      answer(promise) {
        disconnect()
        null
      }
    }

    OnDestroy {
      worker.execute { disconnect() }
      worker.shutdown()
    }
  }

  private fun answer(promise: Promise, work: () -> Any?) {
    worker.execute {
      try {
        promise.resolve(work())
      } catch (failure: Exception) {
        promise.reject("ERR_RECEIPT_PRINTER", failure.message, failure)
      }
    }
  }

  private fun disconnect() {
    runCatching { line?.close?.invoke() }
    line = null
  }

  /** Not every printer says that it is one, so those that do only come first. */
  private fun pairedDevices() = bluetooth.bondedDevices
    .sortedBy { it.bluetoothClass?.majorDeviceClass != BluetoothClass.Device.Major.IMAGING }
    .map { mapOf("name" to (it.name ?: it.address), "address" to it.address) }

  private fun bluetoothLine(address: String): Line {
    val socket = bluetooth.getRemoteDevice(address).createRfcommSocketToServiceRecord(SERIAL_PORT)
    try {
      socket.connect()
    } catch (failure: IOException) {
      socket.close()
      throw failure
    }
    return Line({ bytes -> socket.outputStream.write(bytes); socket.outputStream.flush() }, { socket.close() })
  }

  private fun addressOf(device: UsbDevice) = "${device.vendorId}:${device.productId}"

  private fun outletOf(device: UsbDevice): Pair<UsbInterface, UsbEndpoint>? = (0 until device.interfaceCount)
    .map { device.getInterface(it) }
    .filter { it.interfaceClass == UsbConstants.USB_CLASS_PRINTER || it.interfaceClass == UsbConstants.USB_CLASS_VENDOR_SPEC }
    .flatMap { face -> (0 until face.endpointCount).map { face to face.getEndpoint(it) } }
    .firstOrNull { (_, end) -> end.type == UsbConstants.USB_ENDPOINT_XFER_BULK && end.direction == UsbConstants.USB_DIR_OUT }

  private fun usbPrinters() = usb.deviceList.values
    .filter { outletOf(it) != null }
    .map { mapOf("name" to (it.productName ?: it.deviceName), "address" to addressOf(it)) }

  private fun usbLine(address: String): Line {
    val device = usb.deviceList.values.firstOrNull { addressOf(it) == address } ?: throw IOException("The printer is not plugged in.")
    val (face, end) = outletOf(device) ?: throw IOException("This device is no printer.")
    askFor(device)
    val connection = usb.openDevice(device) ?: throw IOException("The printer could not be opened.")
    if (!connection.claimInterface(face, true)) {
      connection.close()
      throw IOException("The printer is in use.")
    }
    val write = { bytes: ByteArray ->
      var done = 0
      while (done < bytes.size) {
        val sent = connection.bulkTransfer(end, bytes, done, minOf(USB_CHUNK, bytes.size - done), USB_TIMEOUT_MS)
        if (sent <= 0) throw IOException("The printer has stopped taking data.")
        done += sent
      }
    }
    return Line(write, { connection.releaseInterface(face); connection.close() })
  }

  /** Android asks the user for each USB device. */
  private fun askFor(device: UsbDevice) {
    if (usb.hasPermission(device)) return
    val answered = Intent("${context.packageName}.USB_PERMISSION").setPackage(context.packageName)
    usb.requestPermission(device, PendingIntent.getBroadcast(context, 0, answered, PendingIntent.FLAG_IMMUTABLE))
    repeat(PERMISSION_WAIT_MS / PERMISSION_POLL_MS) {
      if (usb.hasPermission(device)) return
      Thread.sleep(PERMISSION_POLL_MS.toLong())
    }
    throw IOException("The printer may not be used.")
  }
}
