/*
 * Sends the commands for offices and puts their replies into HeroManager. Nothing changes here
 * until a reply succeeds. Each handler stores the data before it posts the news, because the
 * screens redraw from HeroManager when they hear it.
 */
#include "game/hero/NewHeroGarrison/officeOperations.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroNews.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

class HeroOfficeCmd : public LuaCommandBase {
 public:
  HeroOfficeCmd() : LuaCommandBase("heroOffice.info") {}

 private:
  void succeeded(const Value& reply) override {
    HeroManager::getInstance().offices.replaceHolders(reply["heroOffice"]);
    CCSafeNotificationCenter::postNotification(officesNews, reply);
  }
};

/// The reply names the heroes whose work has changed, and all holders.
class OfficeChangeCmd : public LuaCommandBase {
 public:
  OfficeChangeCmd(const char* name, const std::string& heroId) : LuaCommandBase(name), heroId(heroId) {
    putParam("id", wholeNumber(heroId));
  }
  std::string paidFor() const override { return heroId; }

 private:
  void succeeded(const Value& reply) override {
    auto& heroes = HeroManager::getInstance();
    heroes.read(reply);
    // A reply without holders leaves the known ones in place; replacing them with a missing value
    // is avoided.
    if (reply.has("heroOffice")) heroes.offices.replaceHolders(reply["heroOffice"]);
    CCSafeNotificationCenter::postNotification(HeroNews::Heroes);
  }

  const std::string heroId;
};

}  // namespace

void requestOffices() { make<HeroOfficeCmd>()->send(); }

void appointHero(const std::string& heroId, const std::string& officeId, HeroOffice::Post post) {
  const auto command = make<OfficeChangeCmd>("newgeneral.appoint", heroId);
  command->putParam("officeId", wholeNumber(officeId));
  // Posts are counted from 0 here and from 1 in the command, so the first goes out as 1.
  command->putParam("position", post + 1);
  command->send();
}

void dismissHero(const std::string& heroId) { make<OfficeChangeCmd>("newgeneral.dismiss", heroId)->send(); }

}  // namespace kingdom
