/*
 * Checks what the friend list keeps from the server's messages: grades that arrive as JSON, the
 * time a golfer was lent, and the date of the last gift. Each test registers a friend through
 * SetServerFriendInfo on the shared FriendManager and then reads the state back, in two of them
 * after a further message for the same key.
 */
using System.Text.Json.Nodes;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class FriendGradeTests : WorldTest
{
    /// <summary>Keys of real players have more digits than a double holds.</summary>
    [Theory]
    [InlineData("""
        "matchGrade":3,"bestGrade":4
        """, eMATCH_GRADE.BRONZE)]
    [InlineData("""
        "matchGrade":3
        """, eMATCH_GRADE.IRON)]
    public void Grades_find_their_friends_by_every_digit_of_their_keys(string grades, eMATCH_GRADE expectedBestGrade)
    {
        // A double is exact for whole numbers only up to 2^53, about 9.0e15, so a key of 19 digits
        // read through one would miss its friend.
        const long FriendId = 7646929817166385395;
        FriendManager.Instance.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = FriendId });
        FriendManager.Instance.SetFriendRanking(JsonNode.Parse($$"""[{"userVexaKey":{{FriendId}},{{grades}},"ladderPoint":699}]"""));
        FriendInfo friend = FriendManager.Instance.GetFriendDic()[FriendId];
        // When the answer has no bestGrade, the current grade 3 also serves as the best one.
        Assert.Equal((eMATCH_GRADE.IRON, expectedBestGrade, 699), (friend.matchGrade, friend.bestGrade, friend.ladderPoint));
    }

    /// <summary>The server doesn't know about every round in which the golfer has taken part.</summary>
    [Fact]
    public void A_resting_golfer_keeps_resting_when_his_captain_joins_or_leaves()
    {
        FriendManager friends = FriendManager.Instance;
        friends.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 7 });
        friends.GetFreindNestedClass(7).ResetSelectedTime();
        DateTime lentTime = friends.GetFreindNestedClass(7).SelectedTime;
        // The second message for key 7 carries no SelectedTime, so the known one has to survive
        // the update.
        friends.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 7, logOnStatus = 1 });
        Assert.Equal((1, lentTime), (friends.GetFreindNestedClass(7).logOnStatus, friends.GetFreindNestedClass(7).SelectedTime));
    }

    /// <summary>The game's clock may be slightly behind the server's, which dates the gift.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(3600, true)]
    [InlineData(-86400, true)]
    public void A_gift_just_sent_counts_as_sent(int seconds, bool canBeSent)
    {
        // One second ahead counts as just sent, while an hour ahead or a day ago leaves the gift
        // free to be sent.
        DateTime giftTime = Q4.TimeManager.Instance.GetCurrentTime().AddSeconds(seconds);
        FriendManager.Instance.SetServerFriendInfo(new FRIEND_INFO { friendVexaKey = 7, giftDate = giftTime.DBTIMESTAMP() });
        Assert.Equal(canBeSent, FriendManager.Instance.HasAbleSendGift());
    }
}
