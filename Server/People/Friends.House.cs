using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>
/// The behaviour of house players, who send requests to new players, accept requests after a short delay, and return gifts.
/// </content>
sealed partial class Friends
{
    const int Greeters = 2, MaxGreeterLevel = 3;

    static readonly TimeSpan AnswerDelay = TimeSpan.FromSeconds(3);

    static readonly HousePlayer[] PossibleGreeters = [.. HousePlayers.All.Where(static player => player.Level <= MaxGreeterLevel)];

    void AnswerSoon(long player) => clock.After(AnswerDelay, () => accounts.Visit(player, visited =>
    {
        using SqliteConnection database = store.Open();
        AnswerNow(visited, database, FriendRows.Of(database, player));
    }));

    /// <summary>Also answers requests from before the player's last logout.</summary>
    void AnswerNow(Player player, SqliteConnection database, List<FriendRow> rows)
    {
        int room = CountFreeSlots(database, player.Account.Key);
        FriendRow[] agreed = [.. rows.Where(static row => row.List == ONESIDE && HouseKey.IsHouse(row.Other)).Take(room)];
        foreach (FriendRow row in agreed)
        {
            Set(player, database, row.Other, FRIEND, FRIEND);
            player.Account.Did(eMISSION_TYPE.GETFRIEND, eMISSION_SUBTYPE.GET);
        }
        SaySomething(agreed.Select(static row => row.Other), player.Account.Key, Occasion.FRIEND);
        TakePresents(player, database, rows);
    }

    /// <summary>Only one of the house players sends a message.</summary>
    void SaySomething(IEnumerable<long> friends, long player, Occasion occasion)
    {
        if (friends.FirstOrDefault(HouseKey.IsHouse) is not 0 and var speaker) Chat.Whisper(speaker, player, occasion);
    }

    void Greet(Player player, SqliteConnection database)
    {
        for (int i = 0; i < Greeters; i++)
            Set(player, database, PossibleGreeters[(int)((player.Account.Key + i) % PossibleGreeters.Length)].Key, REQUEST, ONESIDE);
    }

    /// <summary>Changes the relation to a house player. The player is notified when the change has been saved.</summary>
    void Set(Player player, SqliteConnection database, long house, eCOMMUNITY_FRIEND_LIST_TYPE mine, eCOMMUNITY_FRIEND_LIST_TYPE theirs)
    {
        long key = player.Account.Key;
        player.Account.Also(changed => FriendRows.Set(changed, clock.Now, (key, mine), (house, theirs)));
        player.Tell(new sGAME_NOT_FRIEND_UPDATE { friendListType = mine, updateUserInfo = Describe(database, key, house) });
    }
}
