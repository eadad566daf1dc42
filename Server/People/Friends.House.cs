using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>
/// The behaviour of house players, who send requests to new players, accept requests after a short delay, and return gifts.
/// </content>
sealed partial class Friends
{
    const int GreeterCount = 2, MaxGreeterLevel = 3;

    static readonly TimeSpan AnswerDelay = TimeSpan.FromSeconds(3);

    static readonly HousePlayer[] PossibleGreeters = [.. HousePlayers.All.Where(static player => player.Level <= MaxGreeterLevel)];

    void AcceptRequestsSoon(long player) => clock.After(AnswerDelay, () => accounts.Visit(player, target =>
    {
        using SqliteConnection database = store.Open();
        AcceptRequests(target, database, FriendRows.Of(database, player));
    }));

    /// <summary>Also answers requests from before the player's last logout.</summary>
    void AcceptRequests(Player player, SqliteConnection database, List<FriendRow> rows)
    {
        int freeSlots = CountFreeSlots(database, player.Account.Key);
        FriendRow[] accepted = [.. rows.Where(static row => row.List == ONESIDE && HouseKey.IsHouse(row.Other)).Take(freeSlots)];
        foreach (FriendRow row in accepted)
        {
            Set(player, database, row.Other, FRIEND, FRIEND);
            player.Account.ReportDeed(eMISSION_TYPE.GETFRIEND, eMISSION_SUBTYPE.GET);
        }
        SendHouseMessage(accepted.Select(static row => row.Other), player.Account.Key, Occasion.FRIEND);
        MailGifts(player, database, rows);
    }

    /// <summary>Only one of the house players sends a message.</summary>
    void SendHouseMessage(IEnumerable<long> friends, long player, Occasion occasion)
    {
        if (friends.FirstOrDefault(HouseKey.IsHouse) is not 0 and var speaker) Chat.Whisper(speaker, player, occasion);
    }

    void SendHouseRequests(Player player, SqliteConnection database)
    {
        for (int i = 0; i < GreeterCount; i++)
            Set(player, database, PossibleGreeters[(int)((player.Account.Key + i) % PossibleGreeters.Length)].Key, REQUEST, ONESIDE);
    }

    /// <summary>Changes the relation to a house player. The player is notified when the change has been saved.</summary>
    void Set(Player player, SqliteConnection database, long housePlayer, eCOMMUNITY_FRIEND_LIST_TYPE mine,
        eCOMMUNITY_FRIEND_LIST_TYPE theirs)
    {
        long key = player.Account.Key;
        player.Account.AlsoWrite(transaction => FriendRows.Set(transaction, clock.Now, (key, mine), (housePlayer, theirs)));
        player.Tell(new sGAME_NOT_FRIEND_UPDATE { friendListType = mine, updateUserInfo = Describe(database, key, housePlayer) });
    }
}
