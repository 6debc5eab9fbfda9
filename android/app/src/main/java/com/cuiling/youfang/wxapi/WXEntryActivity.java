package com.cuiling.youfang.wxapi;

import ee.forgr.plugin.capacitor_wechat.WechatResponseActivity;

/** WeChat looks for this very name to hand back the result of a login or of a mini program. */
public class WXEntryActivity extends WechatResponseActivity {}
