using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <content>The golfers that friends lend for a round of the league. Each must rest afterwards.</content>
sealed partial class Friends
{
    static readonly TimeSpan RestPeriod = TimeSpan.FromMinutes(TableRow.Read("SINGLE_LEAGUE_DEFINE")
        .First(static row => row.Text("SINGLE_LEAGUE_DEFINE") == "FRIEND_CHA_USE_RESET").Int("VALUE"));

    static DateTime GetLendTime(Account account, long friend) => account.All<LentGolfer>()[friend]?.Time ?? DateTime.UnixEpoch;

    /// <summary>The same for a player whose account isn't open.</summary>
    static DateTime GetLendTime(SqliteConnection database, long player, long friend) =>
        Store.Find<LentGolfer>(database, player, friend)?.Time ?? DateTime.UnixEpoch;

    /// <exception cref="Refusal">The other player isn't a friend, or the golfer is still resting.</exception>
    public void BorrowGolfer(Account account, long friend)
    {
        using (SqliteConnection database = store.Open())
            Require(FriendRows.Of(database, account.Key)
                .Exists(row => row.Other == friend && row.List == eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND),
                eNETWORK_ERROR_MSG.NERR_NOT_EXIST_FRIEND);
        Require(clock.Now >= GetLendTime(account, friend) + RestPeriod, eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        account.All<LentGolfer>().Put(friend, new LentGolfer { Time = clock.Now });
    }

    /// <summary>The time at which a friend last lent a golfer to the player. The ID is the friend's key.</summary>
    sealed class LentGolfer
    {
        public DateTime Time { get; set; }
    }
}
