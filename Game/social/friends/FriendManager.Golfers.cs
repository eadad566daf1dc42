/*
 * Borrows a friend's leading golfer through two web requests in a row. The first answer updates
 * the friend's leader index, and the second brings that golfer's record, which ProcessPacket turns
 * into a deck and stores under the friend's key. The caller's callback runs after the second
 * answer.
 */
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Friends lend their leading golfers to the single league.</content>
public sealed partial class FriendManager
{
    const int GolferCount = 7;

    public Dictionary<long, FriendCharacter> FriendCharacters { get; } = [];

    public FriendCharacter? GetFriendCharacter(long uid) => FriendCharacters.GetValueOrDefault(uid);

    /// <summary>Requests the current leader of the friend's team, and then that golfer.</summary>
    public void ReqFriendProfileMain(long friendhubUID, Action<FriendInfo> m_callBack)
    {
        if (!mDicGameFriend.TryGetValue(friendhubUID, out FriendInfo? friend)) return;
        Web.GAME_REQ_GAMERECORD(friendhubUID, friend.teamName.Text(), record =>
        {
            friend.leaderCharIndex = record.leaderCharIndex;
            ReqFriendProfile(friendhubUID, m_callBack);
        });
    }

    void ReqFriendProfile(long uid, Action<FriendInfo> m_callBack)
    {
        // Looked up again because the friend may have been removed or replaced by a new object
        // while the first answer was under way. If removed, the callback never runs.
        if (!mDicGameFriend.TryGetValue(uid, out FriendInfo? friend)) return;
        if (friend.leaderCharIndex >= GolferCount) friend.leaderCharIndex = 0;
        var golfer = (eCHAR_TYPE)friend.leaderCharIndex;
        UIWindowManager.Instance?.ShowWaitPopup(WaitReason.Web);
        Web.GAME_REQ_CHAR_INFO_RECORD(uid, friend.teamName.Text(), golfer, answer =>
        {
            ProcessPacket(answer, friend, golfer);
            m_callBack(friend);
        });
    }

    public void ProcessPacket(JsonNode? json, FriendInfo friendInfo, eCHAR_TYPE index)
    {
        // An empty answer leaves any golfer stored earlier in place. The callback still runs, so
        // GetFriendCharacter may return null there.
        if (json is not JsonObject { Count: > 0 } golferData) return;
        FriendCharacterProfile profile = FriendCharacterProfile.Read(golferData, index);
        FriendCharacters[friendInfo.friendVexaKey] =
            new FriendCharacter(friendInfo.friendVexaKey, CharacterSlotManager.ConvertDeckInfo(profile), profile);
    }
}
