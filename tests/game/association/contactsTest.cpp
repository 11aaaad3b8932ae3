/*
 * Checks which phone numbers and mail addresses are accepted, and how much of them is shown once
 * masked.
 */
#include "game/association/contacts.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

TEST(ContactsTest, PhoneNumbersAreDigits) {
  EXPECT_TRUE(isPhoneNumber("5550123"));
  for (const char* wrong : {"", "+5550123", "555 0123"}) EXPECT_FALSE(isPhoneNumber(wrong)) << wrong;
}

TEST(ContactsTest, MailAddressesHaveANameAndAPlace) {
  // The place may have two to four parts, none of them empty: c.d.e.f passes, c.d.e.f.g does not.
  // The name allows dots and underscores but no hyphen.
  for (const char* right : {"ab@c.de", "a.b_1@c.d.e.f"}) EXPECT_TRUE(isEmailAddress(right)) << right;
  for (const char* wrong : {"a@c.d", "ab@c.d.e.f.g", "ab@.c.de", "ab@c..de", "ab@c.de.", "a-b@c.de", "ab@c@d.e",
                            "@abc.de", "abc.de", "abc@def"})
    EXPECT_FALSE(isEmailAddress(wrong)) << wrong;
}

TEST(ContactsTest, OnlyTheEndsAreShown) {
  EXPECT_EQ(masked("123456789"), "123***789");
  // Three characters stay visible at each end. With six nothing would be left to hide, so all are
  // starred.
  EXPECT_EQ(masked("123456"), "******");
  EXPECT_EQ(masked("ab@cd.ef"), "ab@**.ef");
}

}  // namespace
}  // namespace kingdom
