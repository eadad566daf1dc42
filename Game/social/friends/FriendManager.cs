using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The player's friends, who asks to become one, and whom the player has asked.</summary>
public sealed partial class FriendManager : Singleton<FriendManager>
{
    const string Badge = "Friend";

    // In the order in which they came.

    readonly OrderedDictionary<long, FriendInfo> mDicGameFriend = [];
    readonly OrderedDictionary<long, FRIEND_INFO> mDicGameFriendRequest = [], mDicGameFriendRequestAdd = [];

    /// <summary>How many friends the player may have.</summary>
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

    /// <summary>Questions that nobody has answered yet.</summary>
    public int GetInviteRequestCount() => mDicGameFriendRequestAdd.Count;

    public void SetServerFriendInfo(FRIEND_INFO info)
    {
        FriendInfo friend = FriendInfo.Of(info);
        if (mDicGameFriend.TryGetValue(info.friendVexaKey, out FriendInfo? known)) friend.StayAs(known);
        PutLast(mDicGameFriend, friend);
    }

    /// <returns>Whether it is somebody new.</returns>
    static bool PutLast<T>(OrderedDictionary<long, T> list, T info) where T : FRIEND_INFO
    {
        bool isNew = !list.Remove(info.friendVexaKey);
        list.Add(info.friendVexaKey, info);
        Changes.Mark();
        return isNew;
    }

    public void RemoveFriend(long vexaKey)
    {
        if (Remove(mDicGameFriend, vexaKey)) RemoveFriendRoomWithCondition(vexaKey, checkFriend: false, checkClan: true);
        CheckFriendNotification(); // nobody waits for his gift any more
        League.PartFrom(vexaKey);
    }

    public void SetServerFriendRequestInfo(FRIEND_INFO info)
    {
        if (PutLast(mDicGameFriendRequest, info)) IsFriendNotification = true;
    }

    /// <summary>What the player has asked is no news to him.</summary>
    public void SetServerFriendRequestAddInfo(FRIEND_INFO info) => PutLast(mDicGameFriendRequestAdd, info);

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
        if (!isKnown) Log.Info($"Player {vexaKey} wasn't among the player's {typeof(T).Name}s.");
        return isKnown;
    }

    public void Clear() => Clear([]);

    /// <param name="staying">Friends whom the server tells anew. They stay as good as they were.</param>
    public void Clear(List<FRIEND_INFO> staying)
    {
        foreach (long gone in mDicGameFriend.Keys.Except(staying.Select(static friend => friend.friendVexaKey)).ToList())
            mDicGameFriend.Remove(gone);
        mDicGameFriendRequest.Clear();
        mDicGameFriendRequestAdd.Clear();
        Changes.Mark();
    }

    /// <summary>Another player logs in, who has his own friends.</summary>
    public void ResetMemoryData()
    {
        Clear();
        RoomClear();
        CheckFriendNotification();
    }

    /// <summary>Whether anything waits for the player.</summary>
    public bool IsFriendNotification
    {
        get;
        private set
        {
            field = value;
            TickerModel.Instance.SetNode(Badge, value);
            FriendNotificationCallback?.Invoke(value);
        }
    }

    /// <summary>Whether a person, and not only the house, asks to be a friend.</summary>
    public bool HasVisitors => mDicGameFriendRequest.Keys.Any(static key => !HouseKey.IsHouse(key));

    /// <summary>Hears at once and whenever something new waits, or nothing does any more.</summary>
    public Action<bool>? FriendNotificationCallback
    {
        get;
        set
        {
            field = value;
            value?.Invoke(IsFriendNotification);
        }
    }

    public void CheckFriendNotification() => IsFriendNotification = AwaitGifts || mDicGameFriendRequest.Count > 0
        || HasInviteReward(eCOMMUNITY_REWARD_TYPE.FACEBOOK, m_nFacebookRewardCount, m_nFacebookInviteCount) || HasNearbyPrize;

    /// <summary>How friends do in ranked matches.</summary>
    public void SetFriendRanking(JsonNode? answer)
    {
        if (answer is not JsonArray grades) return;
        foreach (JsonObject grade in grades.OfType<JsonObject>())
        {
            if (!Number(grade, "userVexaKey", out long key) || !mDicGameFriend.TryGetValue(key, out FriendInfo? friend)
                || !Number(grade, "matchGrade", out int now)
                || !Number(grade, "ladderPoint", out int points)) continue;
            int highest = Number(grade, "bestGrade", out int best) ? best : now; // not every server tells it
            (friend.matchGrade, friend.bestGrade, friend.ladderPoint) = ((eMATCH_GRADE)now, (eMATCH_GRADE)highest, points);
        }
        Changes.Mark();

        static bool Number<T>(JsonObject told, string name, out T number) where T : struct
        {
            number = default;
            return told[name] is JsonValue value && value.TryGetValue(out number);
        }
    }
}
