// What nearly every test needs, compiled once.
#pragma once

#include "GameFixture.h"
#include "kingdom.pch.h"
