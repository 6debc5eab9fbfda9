#!/bin/sh
# The last phase of every build. WeChat's framework claims to run on iOS 12, but the stub of it that Xcode embeds is built
# for this app's own minimum, and App Store Connect refuses a claim below what was built.
set -eu

# A simulator takes the framework as it is.
[ "$PLATFORM_NAME" = iphoneos ] || exit 0

name=WechatOpenSDK.framework
embedded="$TARGET_BUILD_DIR/$FRAMEWORKS_FOLDER_PATH/$name"
source="$BUILT_PRODUCTS_DIR/$name"

match() {
  plutil -replace MinimumOSVersion -string "$IPHONEOS_DEPLOYMENT_TARGET" "$1/Info.plist"
}

if [ -d "$embedded" ]; then
  match "$embedded"
  # Without an identity nothing is signed.
  if [ -n "${EXPANDED_CODE_SIGN_IDENTITY:-}" ] && [ "${CODE_SIGNING_ALLOWED:-YES}" != NO ]; then
    # shellcheck disable=SC2086 # The flags are several words.
    codesign --force --sign "$EXPANDED_CODE_SIGN_IDENTITY" ${OTHER_CODE_SIGN_FLAGS:-} \
      --preserve-metadata=identifier,entitlements,flags "$embedded"
  fi
elif [ -d "$source" ]; then
  # Xcode has yet to embed and sign it, or does neither.
  match "$source"
else
  echo "warning: $name was not found, so its MinimumOSVersion stays as it is"
fi
