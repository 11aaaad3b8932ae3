#pragma once

#include <gtest/gtest.h>

#include "kingdom.pch.h"
