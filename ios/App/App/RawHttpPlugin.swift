import Foundation
import Capacitor

/// The iOS side of src/common/phone/nativeSend.ts.
@objc(RawHttpPlugin)
public class RawHttpPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "RawHttpPlugin"
    public let jsName = "RawHttp"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "append", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "discard", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "post", returnType: CAPPluginReturnPromise)
    ]

    /// Touched only by plugin methods, which all run on one queue.
    private var bodies: [String: Data] = [:]
    private let watcher = PostWatcher()
    private lazy var session = URLSession(configuration: .ephemeral, delegate: watcher, delegateQueue: nil)

    override public func load() {
        watcher.onPercent = { [weak self] id, percent in
            DispatchQueue.main.async {
                self?.notifyListeners("progress", data: ["id": id, "percent": percent])
            }
        }
    }

    @objc func append(_ call: CAPPluginCall) {
        guard let piece = Data(base64Encoded: call.getString("base64", "")) else {
            call.reject("The body cannot be held")
            return
        }
        bodies[call.getString("id", ""), default: Data()].append(piece)
        call.resolve()
    }

    @objc func discard(_ call: CAPPluginCall) {
        bodies.removeValue(forKey: call.getString("id", ""))
        call.resolve()
    }

    @objc func post(_ call: CAPPluginCall) {
        let id = call.getString("id", "")
        let body = bodies.removeValue(forKey: id) ?? Data()
        guard let url = URL(string: call.getString("url", "")) else {
            call.reject("Bad address")
            return
        }
        var request = URLRequest(url: url)
        request.httpMethod = "POST"
        // Counts the time without any traffic, not the whole duration.
        request.timeoutInterval = Double(call.getInt("timeout", 20000)) / 1000
        let contentType = call.getString("contentType", "")
        if !contentType.isEmpty {
            request.setValue(contentType, forHTTPHeaderField: "Content-Type")
        }
        let task = session.uploadTask(with: request, from: body) { data, response, error in
            guard error == nil, let reply = response as? HTTPURLResponse else {
                // Only the kind of failure: its message may quote an address that carries a token.
                call.reject("URL error \((error as NSError?)?.code ?? 0)")
                return
            }
            call.resolve(["status": reply.statusCode, "text": String(decoding: data ?? Data(), as: UTF8.self)])
        }
        task.taskDescription = id
        task.resume()
    }
}

/// Follows no redirect, and tells how much of a body has been sent.
private final class PostWatcher: NSObject, URLSessionTaskDelegate, @unchecked Sendable {
    var onPercent: ((String, Int) -> Void)?

    func urlSession(_ session: URLSession, task: URLSessionTask, willPerformHTTPRedirection response: HTTPURLResponse,
                    newRequest request: URLRequest, completionHandler: @escaping (URLRequest?) -> Void) {
        completionHandler(nil)
    }

    func urlSession(_ session: URLSession, task: URLSessionTask, didSendBodyData bytesSent: Int64,
                    totalBytesSent: Int64, totalBytesExpectedToSend: Int64) {
        guard totalBytesExpectedToSend > 0 else { return }
        let percent = totalBytesSent * 100 / totalBytesExpectedToSend
        if percent > (totalBytesSent - bytesSent) * 100 / totalBytesExpectedToSend {
            onPercent?(task.taskDescription ?? "", Int(percent))
        }
    }
}
