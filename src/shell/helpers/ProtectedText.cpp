/*
 * Encrypts texts with AES-256 in GCM mode and turns them back. Protect writes the mark and then,
 * in hex, nonce, tag and ciphertext; Unprotect takes them apart in that order and lets a text
 * without the mark through. Both fetch the key from its file at every call, and a call that finds
 * no such file makes one.
 */
#include "shell/helpers/ProtectedText.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "shell/helpers/SystemHelper.h"
#include <mbedtls/entropy.h>
#include <mbedtls/gcm.h>
#include <sys/stat.h>

namespace {

const std::string kMark = "aes-gcm:"; // accounts and passwords have no colon
const size_t kKeySize = 32, kNonceSize = 12, kTagSize = 16;

std::string RandomBytes(size_t count) {
	std::string bytes(count, '\0');
	mbedtls_entropy_context entropy;
	mbedtls_entropy_init(&entropy);
	if (mbedtls_entropy_func(&entropy, reinterpret_cast<unsigned char*>(bytes.data()), count) != 0) bytes.clear();
	mbedtls_entropy_free(&entropy);
	return bytes;
}

// In a file of its own: whoever gets hold of the settings can't read what is protected there.
std::string Key() {
	const std::string file = engine::files::writablePath() + "installation.key";
	std::string key;
	const bool isThere = chmod(file.c_str(), 0600) == 0; // earlier versions let other apps read it
	const bool isRead = engine::files::readText(file, key);
	// A file that is there but can't be read just now is not replaced; one that is missing or
	// doesn't hold exactly 32 bytes is.
	if (isThere && (!isRead || key.size() == kKeySize)) return key; // a new one would open nothing of what this one has locked
	key = RandomBytes(kKeySize);
	// A key that couldn't be stored is dropped: the next call reads the file again and could not
	// open what this one had locked.
	if (!key.empty() && !engine::files::write("installation.key", key.data(), key.size(), true)) key.clear();
	return key;
}

struct Cipher {
	explicit Cipher(const std::string& key) {
		mbedtls_gcm_init(&context);
		// A key of any other length, such as the empty one after a failure, leaves this false;
		// both callers look at it before they use the context.
		isReady = key.size() == kKeySize && mbedtls_gcm_setkey(&context, MBEDTLS_CIPHER_ID_AES, Bytes(key), kKeySize * 8) == 0;
	}
	~Cipher() { mbedtls_gcm_free(&context); }
	static const unsigned char* Bytes(const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); }
	static unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

	mbedtls_gcm_context context;
	bool isReady;
};

}

std::string Protect(const std::string& text) {
	Cipher cipher(Key());
	// GCM must not see a nonce twice under one key, so each call draws a new one, and the same
	// text comes out different every time.
	std::string nonce = RandomBytes(kNonceSize), tag(kTagSize, '\0'), secret(text.size(), '\0');
	if (!cipher.isReady || nonce.empty() ||
		mbedtls_gcm_crypt_and_tag(&cipher.context, MBEDTLS_GCM_ENCRYPT, text.size(), cipher.Bytes(nonce), kNonceSize, nullptr, 0, cipher.Bytes(text), cipher.Bytes(secret), kTagSize, cipher.Bytes(tag)) != 0) {
		LogError("a secret can't be protected and isn't kept");
		return "";
	}
	const std::string all = nonce + tag + secret;
	// A text of 5 bytes gives 12 + 16 + 5 = 33 bytes, thus 66 digits behind the 8 characters of
	// the mark.
	return kMark + SystemHelper::GetHexString(all, int(all.size()), false);
}

std::string Unprotect(const std::string& stored) {
	if (stored.compare(0, kMark.size(), kMark) != 0) return stored;
	std::string all(stored.size() / 2, '\0');
	all.resize(size_t(SystemHelper::GetBufFromHexString(stored.substr(kMark.size()), all.data(), int(all.size()))));
	// Exactly 28 bytes are an empty text. With fewer, also after unusable hex, the subtraction
	// below would wrap around.
	if (all.size() < kNonceSize + kTagSize) return "";
	Cipher cipher(Key());
	std::string text(all.size() - kNonceSize - kTagSize, '\0');
	const unsigned char* nonce = cipher.Bytes(std::as_const(all));
	const unsigned char *tag = nonce + kNonceSize, *secret = tag + kTagSize;
	bool isGenuine = cipher.isReady && mbedtls_gcm_auth_decrypt(&cipher.context, text.size(), nonce, kNonceSize, nullptr, 0, tag, kTagSize, secret, cipher.Bytes(text)) == 0;
	return isGenuine ? text : "";
}
