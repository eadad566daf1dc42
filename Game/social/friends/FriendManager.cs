using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The player's friends, and the requests from and to other players.</summary>
public sealed partial class FriendManager : Singleton<FriendManager>
{
    const string BadgeName = "Friend";

    // In the order in which they were added.

    readonly OrderedDictionary<long, FriendInfo> mDicGameFriend = [];
    readonly OrderedDictionary<long, FRIEND_INFO> mDicGameFriendRequest = [], mDicGameFriendRequestAdd = [];

    /// <summary>The maximum number of friends.</summary>
    public byte FriendMax
    {
        get;
        set
        {
            field = value;
            Changes.Mark();
        }
    }

    public IReadOnlyDictionary<long, FriendInfo> GetFriendDic() => mDicGameFriend;

    public IReadOnlyDictionary<long, FRIEND_INFO> GetFriendRequestDic() => mDicGameFriendRequest;

    public IReadOnlyDictionary<long, FRIEND_INFO> GetFriendRequestAddDic() => mDicGameFriendRequestAdd;

    public FRIEND_INFO? GetFreind(long friendVexaKey) => mDicGameFriend.GetValueOrDefault(friendVexaKey);

    public FriendInfo GetFreindNestedClass(long friendVexaKey) => mDicGameFriend.GetValueOrDefault(friendVexaKey) ?? FriendInfo.NULL;

    public bool IsFriend(string name) => mDicGameFriend.Values.Any(friend => friend.teamName.Text() == name);

    public int GetFriendCount() => mDicGameFriend.Count;

    /// <summary>The number of requests that haven't been answered yet.</summary>
    public int GetInviteRequestCount() => mDicGameFriendRequestAdd.Count;

    public void SetServerFriendInfo(FRIEND_INFO info)
    {
        FriendInfo friend = FriendInfo.FromServer(info);
        if (mDicGameFriend.TryGetValue(info.friendVexaKey, out FriendInfo? oldInfo)) friend.CopyLocalStateFrom(oldInfo);
        MoveToEnd(mDicGameFriend, friend);
    }

    /// <returns>Whether the player is new in the list.</returns>
    static bool MoveToEnd<T>(OrderedDictionary<long, T> list, T info) where T : FRIEND_INFO
    {
        bool isNew = !list.Remove(info.friendVexaKey);
        list.Add(info.friendVexaKey, info);
        Changes.Mark();
        return isNew;
    }

    public void RemoveFriend(long vexaKey)
    {
        if (Remove(mDicGameFriend, vexaKey)) RemoveFriendRoomWithCondition(vexaKey, checkFriend: false, checkClan: true);
        CheckFriendNotification(); // the gift for this friend isn't due any more
        League.RemoveGuest(vexaKey);
    }

    public void SetServerFriendRequestInfo(FRIEND_INFO info)
    {
        if (MoveToEnd(mDicGameFriendRequest, info)) IsFriendNotification = true;
    }

    /// <summary>Adds a request that the player has sent, which needs no badge.</summary>
    public void SetServerFriendRequestAddInfo(FRIEND_INFO info) => MoveToEnd(mDicGameFriendRequestAdd, info);

    public void RemoveFriendRequest(long vexaKey)
    {
        Remove(mDicGameFriendRequest, vexaKey);
        CheckFriendNotification();
    }

    public void RemoveFriendRequestAdd(long vexaKey)
    {
        Remove(mDicGameFriendRequestAdd, vexaKey);
        CheckFriendNotification();
    }

    static bool Remove<T>(OrderedDictionary<long, T> list, long vexaKey)
    {
        bool isKnown = list.Remove(vexaKey);
        Changes.Mark();
        if (!isKnown) Log.Info($"There is no player {vexaKey} to remove from the {typeof(T).Name} list.");
        return isKnown;
    }

    public void Clear() => Clear([]);

    /// <param name="friendsToKeep">Friends that the server is about to send again. They keep their grades.</param>
    public void Clear(List<FRIEND_INFO> friendsToKeep)
    {
        foreach (long removedFriend in mDicGameFriend.Keys.Except(friendsToKeep.Select(static friend => friend.friendVexaKey)).ToList())
            mDicGameFriend.Remove(removedFriend);
        mDicGameFriendRequest.Clear();
        mDicGameFriendRequestAdd.Clear();
        Changes.Mark();
    }

    /// <summary>Clears everything for another player.</summary>
    public void ResetMemoryData()
    {
        Clear();
        RoomClear();
        CheckFriendNotification();
    }

    /// <summary>Whether there are gifts to send or requests to answer.</summary>
    public bool IsFriendNotification
    {
        get;
        private set
        {
            field = value;
            TickerModel.Instance.SetNode(BadgeName, value);
            FriendNotificationCallback?.Invoke(value);
        }
    }

    /// <summary>Whether there is a request from a real player, and not only from house players.</summary>
    public bool HasPlayerRequests => mDicGameFriendRequest.Keys.Any(static key => !HouseKey.IsHouse(key));

    /// <summary>Called at once with the current state, and on every change.</summary>
    public Action<bool>? FriendNotificationCallback
    {
        get;
        set
        {
            field = value;
            value?.Invoke(IsFriendNotification);
        }
    }

    public void CheckFriendNotification() => IsFriendNotification = CanSendGifts || mDicGameFriendRequest.Count > 0
        || HasInviteReward(eCOMMUNITY_REWARD_TYPE.FACEBOOK, m_nFacebookRewardCount, m_nFacebookInviteCount) || HasNearbyReward;

    /// <summary>Takes over the friends' grades in ranked matches.</summary>
    public void SetFriendRanking(JsonNode? answer)
    {
        if (answer is not JsonArray grades) return;
        foreach (JsonObject grade in grades.OfType<JsonObject>())
        {
            if (!TryGetNumber(grade, "userVexaKey", out long key) || !mDicGameFriend.TryGetValue(key, out FriendInfo? friend)
                || !TryGetNumber(grade, "matchGrade", out int currentGrade)
                || !TryGetNumber(grade, "ladderPoint", out int points)) continue;
            // not every server sends it
            int bestGrade = TryGetNumber(grade, "bestGrade", out int bestKnownGrade) ? bestKnownGrade : currentGrade;
            (friend.matchGrade, friend.bestGrade, friend.ladderPoint) = ((eMATCH_GRADE)currentGrade, (eMATCH_GRADE)bestGrade, points);
        }
        Changes.Mark();

        static bool TryGetNumber<T>(JsonObject json, string name, out T number) where T : struct
        {
            number = default;
            return json[name] is JsonValue value && value.TryGetValue(out number);
        }
    }
}
