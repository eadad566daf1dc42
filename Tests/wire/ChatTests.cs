/*
 * Feeds ChatManager the JSON answers of a chat server and checks the address, unread counts and
 * messages it keeps from them. Message texts travel as Base64 of UTF-8, so the tests encode them
 * first.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Plumefrolic.Tests;

public sealed class ChatTests : WorldTest
{
    static ChatManager Chat => ChatManager.Instance;

    [Theory]
    [InlineData("chat.test.example", "http://chat.test.example/")]
    [InlineData("chat.example", "https://chat.example/")]
    public void The_history_is_asked_safely_but_on_a_host_for_tests(string host, string url)
    {
        Assert.False(Chat.SetServerInfo(JsonNode.Parse("{}")));
        string answer = $$"""{"server_dns":"x","serverName":"Lark","clientDNS":"{{host}}","login_key":5}""";
        Assert.True(Chat.SetServerInfo(JsonNode.Parse(answer)));
        Assert.Equal((url, "Lark", 5), (Chat.FRIEND_CHAT_URL, Chat.FRIEND_CHAT_NAME, Chat.LoginKey));
    }

    [Fact]
    public void Whispers_wait_by_their_age_until_they_are_read_and_none_is_kept_twice()
    {
        LoginData.Instance.SetID(42, [], "token");
        static string Waiting(long friend, int count, int stamp) =>
            $$"""{"other_user_id":{{friend}},"message_count":{{count}},"last_timestamp":{{stamp}}}""";
        // Entry 42 is the player's own id and entry 2 has no messages, so both are left out. The
        // later entry for friend 1 replaces the earlier, and the stamps 10 and 20 set the order.
        string counts = string.Join(',', Waiting(1, 2, 30), Waiting(42, 9, 31), Waiting(2, 0, 32), Waiting(3, 1, 20), Waiting(1, 4, 10));
        Chat.SetUnreadWhispers(JsonNode.Parse($$"""{"info":[{{counts}}]}"""));
        Assert.Equal([new NewMsgInfo(1, 4, 10), new NewMsgInfo(3, 1, 20)], Chat.FriendNewMsgList);

        // The "?" ends a group of three bytes, so its Base64 holds a "/". After JSON parsing a
        // backslash still stands before it, which AddWhispers must remove before decoding.
        string message = Convert.ToBase64String(Encoding.UTF8.GetBytes("Lovely putt? Ä~~~")).Replace("/", "\\\\/");
        string whispers = $$"""{"info":[{"other_user_id":1,"message_list":[{"timestamp":7,"chat_msg":"{{message}}"}]}]}""";
        for (int i = 0; i < 2; i++) Chat.AddWhispers(JsonNode.Parse(whispers));
        Assert.Equal("Lovely putt? Ä~~~", Assert.Single(Chat.GetFriendMsgList(1)).Value);
        Assert.Equal(3, Assert.Single(Chat.FriendNewMsgList).friendVexaKey);
    }

    [Fact]
    public void What_the_club_says_comes_without_its_quotes()
    {
        string message = Convert.ToBase64String("\"hi\""u8);
        Chat.AddClanTalk(JsonNode.Parse($$"""{"message_list":[{"chat_msg":"{{message}}"}]}"""));
        Assert.Equal(["hi"], Chat.ClanMsgList);
    }
}
