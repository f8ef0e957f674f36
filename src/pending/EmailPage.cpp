/*
 * Yields a null page, and the addressee and attachments are not kept between calls.
 */
#include "gameUI/social/friends/EmailPage.h"
#include "engine/Pending.h"

PENDING EmailPage* EmailPage::create() { return nullptr; }
PENDING void EmailPage::ShowEmailPage(bool) {}
PENDING void EmailPage::SetPostName(const std::string&) {}
PENDING void EmailPage::AddAffixItem(const PItem&, int, int) {}
