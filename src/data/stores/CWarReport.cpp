/*
 * Keeps a hero's reports as one text of "id|text|" pairs under a key with his id, so the hero must
 * be known before a call. Saving and deleting leave the list in memory alone until ReadWardCast
 * fills it anew.
 */
#include "data/stores/CWarReport.h"
#include "data/Fields.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "shell/UserConfig.h"

CWarReport& ReportStore() { return DataMgr::GetInstance()->GetWarReport(); }

static std::string Key() { return "WarCast" + std::to_string(MyHero().id); }

void CWarReport::ReadWardCast() {
	reports.clear();
	Fields fields(UserConfig::GetInstance()->GetWarReport(Key()), '|');
	for (WarCast report; fields.Read(report.id) && fields.Read(report.text);) reports.push_back(report);
}

void CWarReport::SaveWarCast(int id, const std::string& text) {
	UserConfig& config = *UserConfig::GetInstance();
	config.SetWarReport(Key(), config.GetWarReport(Key()) + std::to_string(id) + '|' + text + '|', true);
}

void CWarReport::DelAllWarCast() { UserConfig::GetInstance()->SetWarReport(Key(), "", true); }
