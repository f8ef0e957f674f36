#pragma once
#include <string>

class qov_Stream;
struct CGPlot;

// A script is "id|count|step|step|…|", a step its kind and its fields with ":" between them: "7|2|4:0:300:200|1:0:Hello|".
// The steps up to the first broken one count; those of an unknown kind are left out. Id and count stay unless the script has them.
void ParseCutscene(const std::string& script, CGPlot& plot);

namespace MsgDealMgr { // tolua_export
void QueryCGInfo(int id); // a cutscene has ended // tolua_export
void DealMsgCGinfo(qov_Stream& body); // into the store; it isn't played // tolua_export
} // tolua_export
