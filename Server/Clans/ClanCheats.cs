using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Lets testers place their clan among others. Only a server that was started for them has it.</summary>
sealed class ClanCheats(Store store)
{
    /// <summary>A clan is worth what its members are: the tester's own points make up the difference.</summary>
    public void SetScore(Player player, sGAME_REQ_CHEAT_CLUB_RANK request, sGAME_ANS_CHEAT_CLUB_RANK answer)
    {
        long key = player.Account.Key;
        using SqliteConnection database = store.Open();
        if (ClanRows.ClanOf(database, key) is not (> 0 and var clan)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_CLUB_MEMBER);
        int others = Clans.ScoreOf(ClanRows.Of(database, clan).Where(row => row.Player != key));
        StandingCheats.GoTo(player.Account, (ushort)Math.Clamp(request.clubScore - others, 0, ushort.MaxValue));
        player.Tell(new sGAME_NOT_CLUB_MEMBER_SCORE_UPDATE { userScore = player.Account.The<MatchStanding>().Info.ladderPoint });
    }
}
