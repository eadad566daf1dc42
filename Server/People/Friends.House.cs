using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>House players are polite: some ask a newcomer, they say yes after a moment, and they give back what they get.</content>
sealed partial class Friends
{
    const int Greeters = 2, HighestGreeter = 3;

    static readonly TimeSpan TimeToThink = TimeSpan.FromSeconds(3);

    static readonly HousePlayer[] Welcoming = [.. HousePlayers.All.Where(static player => player.Level <= HighestGreeter)];

    void AnswerSoon(long player) => clock.After(TimeToThink, () => accounts.Visit(player, visited =>
    {
        using SqliteConnection database = store.Open();
        AnswerNow(visited, database, FriendRows.Of(database, player));
    }));

    /// <summary>Also answers what was asked before the player left.</summary>
    void AnswerNow(Player player, SqliteConnection database, List<FriendRow> rows)
    {
        int room = RoomLeft(database, player.Account.Key);
        FriendRow[] agreed = [.. rows.Where(static row => row.List == ONESIDE && HouseKey.IsHouse(row.Other)).Take(room)];
        foreach (FriendRow row in agreed)
        {
            Set(player, database, row.Other, FRIEND, FRIEND);
            player.Account.Did(eMISSION_TYPE.GETFRIEND, eMISSION_SUBTYPE.GET);
        }
        SaySomething(agreed.Select(static row => row.Other), player.Account.Key, Occasion.FRIEND);
        TakePresents(player, database, rows);
    }

    /// <summary>One house player speaks for all.</summary>
    void SaySomething(IEnumerable<long> friends, long player, Occasion occasion)
    {
        if (friends.FirstOrDefault(HouseKey.IsHouse) is not 0 and var speaker) Chat.Whisper(speaker, player, occasion);
    }

    void Greet(Player player, SqliteConnection database)
    {
        for (int i = 0; i < Greeters; i++)
            Set(player, database, Welcoming[(int)((player.Account.Key + i) % Welcoming.Length)].Key, REQUEST, ONESIDE);
    }

    /// <summary>A house player does something; the player hears of it when it is stored.</summary>
    void Set(Player player, SqliteConnection database, long house, eCOMMUNITY_FRIEND_LIST_TYPE mine, eCOMMUNITY_FRIEND_LIST_TYPE theirs)
    {
        long key = player.Account.Key;
        player.Account.Also(changed => FriendRows.Set(changed, clock.Now, (key, mine), (house, theirs)));
        player.Tell(new sGAME_NOT_FRIEND_UPDATE { friendListType = mine, updateUserInfo = Describe(database, key, house) });
    }
}
