package com.cuiling.youfang;

import android.util.Base64;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.ArrayList;
import java.util.HashMap;
import java.util.List;
import java.util.Map;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;

/** The Android side of src/common/phone/nativeSend.ts. */
@CapacitorPlugin(name = "RawHttp")
public class RawHttpPlugin extends Plugin {

    /** Touched only by plugin methods, which all run on one thread. */
    private final Map<String, List<byte[]>> bodies = new HashMap<>();
    private final ExecutorService workers = Executors.newCachedThreadPool();

    @PluginMethod
    public void append(PluginCall call) {
        String id = call.getString("id", "");
        try {
            if (!bodies.containsKey(id)) bodies.put(id, new ArrayList<>());
            bodies.get(id).add(Base64.decode(call.getString("base64", ""), Base64.DEFAULT));
            call.resolve();
        } catch (IllegalArgumentException | OutOfMemoryError error) {
            bodies.remove(id);
            call.reject("The body cannot be held");
        }
    }

    @PluginMethod
    public void discard(PluginCall call) {
        bodies.remove(call.getString("id", ""));
        call.resolve();
    }

    @PluginMethod
    public void post(PluginCall call) {
        String id = call.getString("id", "");
        List<byte[]> body = bodies.containsKey(id) ? bodies.remove(id) : new ArrayList<>();
        workers.execute(() -> {
            try {
                RawPost post = new RawPost(call.getString("url", ""), call.getInt("timeout", 20000));
                post.send(call.getString("contentType", ""), body, (percent) -> reportProgress(id, percent));
                JSObject reply = new JSObject();
                reply.put("status", post.status);
                reply.put("text", post.text);
                call.resolve(reply);
            } catch (Exception error) {
                // Only the kind of failure: its message may quote an address that carries a token.
                call.reject(error.getClass().getSimpleName());
            }
        });
    }

    private void reportProgress(String id, int percent) {
        JSObject progress = new JSObject();
        progress.put("id", id);
        progress.put("percent", percent);
        notifyListeners("progress", progress);
    }
}
