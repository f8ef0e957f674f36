#pragma once
#include <curl/curl.h>
#include <string>

namespace engine::http {

// What every transfer keeps to: HTTP alone, redirects included, and no wait without an end for a connection.
inline void setOptions(CURL* curl, const std::string& url, long connectSeconds) {
	curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
	curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
	curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
	curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
	curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, connectSeconds);
	curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
	curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L); // a slow name server holds up neither other transfers nor the end
}

}
