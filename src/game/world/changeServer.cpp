/*
 * Wraps a journey's request so that the change of server follows a successful reply, after the
 * caller's own step.
 */
#include "game/world/changeServer.h"

#include "host/Host.h"

namespace kingdom {

void changeServer(const Value& reply) { host("GameController").call("crossServerHandler", reply, true); }

void travel(Request request, std::function<void()> ended) {
  // A second request of the same name is not sent; its `ended` runs at once.
  if (isAsked(request.name)) return ended ? ended() : void();
  request.paidFor = request.name;
  request.succeeded = [prepare = std::move(request.succeeded)](const Value& reply) {
    if (prepare) prepare(reply);
    changeServer(reply);
  };
  send(std::move(request), std::move(ended));
}

}  // namespace kingdom
