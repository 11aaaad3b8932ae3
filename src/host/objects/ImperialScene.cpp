/*
 * Finds places for new buildings in the sample data and hands out the shown city as the scene. The
 * two calls that move to a building get the shared answer heard.
 */
#include "host/objects/answers.h"
#include "host/objects/homeCity.h"

namespace kingdom {

namespace {

const HostOperations imperialScene{
    "ImperialScene",
    {
        {"findCanBuildTile",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Places are keyed by the text of the first argument; -1 stands for no place found.
           const Value& place = host.data["freePlaces"][call[0].text()];
           return place ? place : Value(-1);
         }},
        {"getInstance", [](ReferenceHost& host, const HostCall&) { return shownCity(host); }},
        {"onMoveToBuildAndPlay", heard},

        {"onMoveToSpeBuildAndPlay", heard},
    }};

}  // namespace

}  // namespace kingdom
