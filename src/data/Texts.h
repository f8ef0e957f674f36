#pragma once
#include "shell/Format.h"
#include <string>

// The resource text with that id, empty when there is none.
const std::string& Str(int id);
// The same, filled: Str(kTextLevel, hero.level).
template <class First, class... More> std::string Str(int id, const First& first, const More&... more) { return Format(Str(id), first, more...); }

// The font of every label.
const std::string& GetGlobalFontName();

// Texts that many use. What one window shows alone is named beside the table that uses it.
enum TextId {
	kTextWait = 27752, // on the wait overlay
	kTextLevel = 26502, // one number
	kTextAscendedLevel = 28294, // in front of the level less 120
	kTextHours = 27131,
	kTextMinutes = 27132,
	kTextSeconds = 27133,
	kTextCoins = 26917,
	kTextIngots = 26918,
	kTextVipMark = 26608, // in front of a VIP level
	kTextViewPlayer = 26422, // rows of a player's menu
	kTextVisitHome = 28308,
	kTextSystem = 23609, // who sends the system's mails and lines
	kTextNotAcrossServers = 28302,
	kTextNotInTeam = 21402,
	kTextPayPrice = 23501, // of the wares for real money, one text each; the server sets them
	kTextPayGift = 23551, // what comes with them
};
