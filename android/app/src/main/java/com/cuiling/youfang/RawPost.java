package com.cuiling.youfang;

import java.io.ByteArrayOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.HttpURLConnection;
import java.net.URL;
import java.util.List;
import java.util.concurrent.Executors;
import java.util.concurrent.ScheduledExecutorService;
import java.util.concurrent.ScheduledFuture;
import java.util.concurrent.TimeUnit;
import java.util.function.IntConsumer;

/** One POST, sent once and never redirected. The time-out watches for a stall, not for the whole duration. */
final class RawPost {

    private static final int STEP = 16 * 1024;
    private static final ScheduledExecutorService WATCHDOG = Executors.newSingleThreadScheduledExecutor();

    int status;
    String text = "";

    private final HttpURLConnection connection;
    private final int timeout;

    RawPost(String url, int timeout) throws IOException {
        this.connection = (HttpURLConnection) new URL(url).openConnection();
        this.timeout = timeout;
    }

    void send(String contentType, List<byte[]> body, IntConsumer onPercent) throws IOException {
        long length = 0;
        for (byte[] piece : body) length += piece.length;
        connection.setRequestMethod("POST");
        connection.setRequestProperty("Accept", "*/*");
        if (!contentType.isEmpty()) connection.setRequestProperty("Content-Type", contentType);
        connection.setInstanceFollowRedirects(false);
        connection.setConnectTimeout(timeout);
        connection.setReadTimeout(timeout);
        connection.setDoOutput(true);
        // A buffered body would silently be sent again when a connection breaks; a streamed one cannot be.
        connection.setFixedLengthStreamingMode(length);
        try {
            write(body, length, onPercent);
            status = connection.getResponseCode();
            text = read(status < 400 ? connection.getInputStream() : connection.getErrorStream());
        } catch (IOException error) {
            connection.disconnect();
            throw error;
        }
    }

    private void write(List<byte[]> body, long length, IntConsumer onPercent) throws IOException {
        long sent = 0;
        int reported = 0;
        try (OutputStream out = connection.getOutputStream()) {
            for (byte[] piece : body) {
                for (int from = 0; from < piece.length; from += STEP) {
                    int count = Math.min(STEP, piece.length - from);
                    // The connection has no time-out of its own for writing.
                    ScheduledFuture<?> stall = WATCHDOG.schedule(connection::disconnect, timeout, TimeUnit.MILLISECONDS);
                    try {
                        out.write(piece, from, count);
                        out.flush();
                    } finally {
                        stall.cancel(false);
                    }
                    sent += count;
                    int percent = (int) ((sent * 100) / length);
                    if (percent > reported) onPercent.accept(percent);
                    reported = percent;
                }
            }
        }
    }

    private static String read(InputStream reply) throws IOException {
        if (reply == null) return "";
        try (InputStream in = reply) {
            ByteArrayOutputStream bytes = new ByteArrayOutputStream();
            byte[] buffer = new byte[STEP];
            for (int count; (count = in.read(buffer)) != -1; ) bytes.write(buffer, 0, count);
            return bytes.toString("UTF-8");
        }
    }
}
