import UIKit
import WebKit
import Capacitor

class MainViewController: CAPBridgeViewController {
    override func webView(with frame: CGRect, configuration: WKWebViewConfiguration) -> WKWebView {
        return AppWebView(frame: frame, configuration: configuration)
    }

    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(RawHttpPlugin())
    }
}

private class AppWebView: WKWebView {
    /// No bar with arrows above the keyboard: a tap beside the field closes it.
    override var inputAccessoryView: UIView? {
        return nil
    }
}
