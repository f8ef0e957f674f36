#pragma once
#include "data/records/Item.h"
#include "data/records/Pet.h"
#include <string>
#include <vector>

// A portrait frame as an attachment.
struct TouXiangData final : __BaseStruct { // tolua_export
	int id = 0;
}; // tolua_export

struct MailData final : __BaseStruct { // tolua_export
	int id = 0;
	int from_id = 0; // 0: the system
	std::string from_name; // the addressee while it is being written
	std::vector<int> itemNum; // by attached item
	std::vector<PItem> item;
	std::vector<PetData> pet;
	std::vector<TouXiangData> touXiang;
	int money = 0, yuanbao = 0, bdYuanbao = 0;
	int64_t endTime = 0; // seconds since 1970; 0 for mails kept on the device
	std::string message;

	bool HasAttachments() const { return !item.empty() || !pet.empty() || !touXiang.empty(); }
	bool HoldsSomething() const { return HasAttachments() || money > 0 || yuanbao > 0 || bdYuanbao > 0; }
	int Getid() const { return id; } // tolua_export
	int Getfrom_id() const { return from_id; } // tolua_export
	const std::string& Getfrom_name() const { return from_name; } // tolua_export
	const std::vector<int>& GetitemNum() const { return itemNum; } // tolua_export
	const std::vector<PItem>& Getitem() const { return item; } // tolua_export
	const std::vector<PetData>& Getpet() const { return pet; } // tolua_export
	const std::vector<TouXiangData>& GettouXiang() const { return touXiang; } // tolua_export
	int Getmoney() const { return money; } // tolua_export
	int Getyuanbao() const { return yuanbao; } // tolua_export
	int GetbdYuanbao() const { return bdYuanbao; } // tolua_export
	int64_t GetendTime() const { return endTime; } // tolua_export
	const std::string& Getmessage() const { return message; } // tolua_export
	void Setmessage(const std::string& value) { message = value; } // tolua_export
	void Setfrom_name(const std::string& value) { from_name = value; } // tolua_export
}; // tolua_export
