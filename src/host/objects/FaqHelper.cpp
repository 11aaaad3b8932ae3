/*
 * Answers FaqHelper's one operation, showSingleFAQ, with the shared heard handler.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations faqHelper{"FaqHelper", {{"showSingleFAQ", heard}}};

}  // namespace

}  // namespace kingdom
