using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>
/// Friendships between players in the same home. Two players who are both searching become friends if they request each other.
/// </content>
sealed partial class Friends
{
    const int MaxNearby = 50;

    static readonly IReadOnlyList<TableRow> NearbyPrizes =
        [.. TableRow.Read("FRIEND_TABLE").Where(static row => row.Text("type") == nameof(eCOMMUNITY_REWARD_TYPE.BLUETOOTH))];

    /// <summary>The requests of players since they started searching.</summary>
    readonly HashSet<(long From, long To)> nearbyRequests = [];

    /// <summary>Called at the start and at the end of a search.</summary>
    public void ResetNearbySearch(Player player, sGAME_REQ_BLUETOOTH_PAGE_CLEAR request, sGAME_ANS_BLUETOOTH_PAGE_CLEAR answer) =>
        RemoveNearbyRequests(player);

    void RemoveNearbyRequests(Player player)
    {
        if (player.Key is not { } key) return;
        lock (nearbyRequests) nearbyRequests.RemoveWhere(pair => pair.From == key);
    }

    /// <summary>Until the other player has also sent a request, the answer doesn't contain that player's key.</summary>
    public async Task SendNearbyRequest(Player player, sGAME_REQ_FRIEND_BLUETOOTH_ADD request, sGAME_ANS_FRIEND_BLUETOOTH_ADD answer)
    {
        long key = player.Account.Key, other = Find(player, request.requestUserID);
        answer.bluetoothFriendCount = (ushort)player.Account.Get<NearbyFriends>().Made;
        if (!AskEachOther(key, other))
        {
            answer.addedFriendInfo.teamName = Describe(key, other).teamName;
            return;
        }
        await store.Write(database =>
        {
            List<FriendRow> mine = FriendRows.Of(database, key);
            Require(mine.Find(row => row.Other == other).List != FRIEND, eNETWORK_ERROR_MSG.NERR_ALREADY_FRIEND);
            Require(CountFreeSlots(database, key) > 0, eNETWORK_ERROR_MSG.NERR_FULL_FRIEND);
            Require(CountFreeSlots(database, other) > 0, eNETWORK_ERROR_MSG.NERR_FRIEND_FULL_FRIEND);
            FriendRows.Set(database, clock.Now, (key, FRIEND), (other, FRIEND));
        });
        answer.bluetoothFriendCount = Count(player.Account, other);
        answer.addedFriendInfo = DescribeNearby(key, other);
        Befriend(player, other);
        player.Afterwards(() => _ = accounts.Pay(other, friend => friend.Tell(new sGAME_NOT_BLUETOOTH_ADD
        {
            bluetoothFriendCount = Count(friend.Account, key), addedFriendInfo = DescribeNearby(other, key),
        })));
    }

    bool AskEachOther(long key, long other)
    {
        lock (nearbyRequests)
        {
            if (nearbyRequests.Contains((other, key))) return true;
            Require(nearbyRequests.Count(pair => pair.From == key) < MaxNearby, eNETWORK_ERROR_MSG.NERR_FULL_ONE_SIDE_FRIEND);
            nearbyRequests.Add((key, other));
            return false;
        }
    }

    /// <summary>Counts each friend only once, even if the friendship is ended and renewed.</summary>
    static ushort Count(Account account, long friend)
    {
        if (!account.Get<NearbyFriends>().Keys.Contains(friend))
            account.Change<NearbyFriends>(nearbyFriends => nearbyFriends.Keys.Add(friend));
        return (ushort)account.Get<NearbyFriends>().Made;
    }

    /// <summary>Also works if the player's account isn't loaded.</summary>
    static bool HaveMetNearby(SqliteConnection database, long player, long other) =>
        Store.Find<NearbyFriends>(database, player)?.Keys.Contains(other) == true;

    FRIEND_INFO DescribeNearby(long player, long other)
    {
        FRIEND_INFO info = Describe(player, other);
        info.isBluetooth = true;
        return info;
    }

    /// <summary>Pays all reached rewards that haven't been claimed.</summary>
    public void RewardNearby(Player player, sGAME_REQ_FRIEND_ADD_REWARD request, sGAME_ANS_FRIEND_ADD_REWARD answer)
    {
        NearbyFriends friends = player.Account.Get<NearbyFriends>();
        TableRow[] reachedPrizes = request.rewardType != eCOMMUNITY_REWARD_TYPE.BLUETOOTH ? []
            : [.. NearbyPrizes.Where(row => row.Int("invite_count") > friends.Rewarded && row.Int("invite_count") <= friends.Made)];
        Require(reachedPrizes.Length > 0, eNETWORK_ERROR_MSG.NERR_NOT_EXIST_FRIEND_REWARD);
        player.Account.Change<NearbyFriends>(nearbyFriends => nearbyFriends.Rewarded = reachedPrizes[^1].Int("invite_count"));
        player.Tell(new sGAME_NOT_FRIEND_ADD_REWARD
        {
            rewardType = request.rewardType, friendCount = (ushort)friends.Made,
            friendRewardCount = (ushort)reachedPrizes[^1].Int("invite_count"),
            friendReward = Grant.Pay(player.Account, reachedPrizes.Select(static row =>
                new Payment(Enum.Parse<eITEM_TYPE>(row.Text("reward_type")), row.Int("reward_count"), row.Int("reward_id")))),
        });
    }
}
