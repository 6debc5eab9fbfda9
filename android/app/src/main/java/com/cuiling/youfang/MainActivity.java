package com.cuiling.youfang;

import android.os.Bundle;
import androidx.activity.EdgeToEdge;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        registerPlugin(RawHttpPlugin.class);
        super.onCreate(savedInstanceState);
        // Android 15 and later draw under transparent system bars by themselves; earlier ones must be asked.
        EdgeToEdge.enable(this);
    }
}
