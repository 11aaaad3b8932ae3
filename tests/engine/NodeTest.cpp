/*
 * Builds one empty test, so engine/Node.h must compile when included first.
 */
#include "engine/Node.h"

#include <gtest/gtest.h>
TEST(Node, X) {}
