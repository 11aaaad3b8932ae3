/*
 * Asks the server for the news, keeps the latest answer and posts that it has come, so that views
 * can read it from here.
 */
#include "game/blog/BlogManager.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"

namespace kingdom::BlogManager {

namespace {

struct Blog : Singleton<Blog> {
  std::optional<std::vector<News>> news;
  std::int64_t newest = 0;
};

void take(const Value& reply) {
  auto& blog = Blog::getInstance();
  // Makes a new empty list, so an answer without news still differs from no answer at all.
  blog.news.emplace();
  for (const auto& told : reply["blogs"].items())
    blog.news->push_back({told["createTime"].text(), told["title"].text(), told["content"].text()});
  blog.newest = reply["createTime"].integer();
  // Comes last, because listeners read both the list and the time at once.
  CCSafeNotificationCenter::postNotification(refreshed);
}

}  // namespace

void getBlogInfo() { send({.name = "blog.info", .succeeded = take}); }

const std::optional<std::vector<News>>& BlogInfo() { return Blog::getInstance().news; }

std::int64_t createTime() { return Blog::getInstance().newest; }

}  // namespace kingdom::BlogManager
