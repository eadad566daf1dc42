using Microsoft.Data.Sqlite;
using static NetMessage.eCO_OP_MISSION_STATE;

namespace Plumefrolic.Server;

/// <summary>
/// Lets testers change their clan's rank and finish its missions. Only available on a server that was started for testing.
/// </summary>
sealed class ClanCheats(Store store, Clans clans, ClockCheats clocks, TimeProvider clock)
{
    public void EndWork(Player player, sGAME_REQ_CHEAT_CLUB_PURPOSE_END request, sGAME_ANS_CHEAT_CLUB_PURPOSE_END answer) => End(PROGRESS);

    public void EndRest(Player player, sGAME_REQ_CHEAT_CLUB_PURPOSE_REST_END request, sGAME_ANS_CHEAT_CLUB_PURPOSE_REST_END answer) =>
        End(REST);

    /// <summary>Moves the server's clock to the end of a phase, because all clans have the same schedule.</summary>
    void End(eCO_OP_MISSION_STATE part)
    {
        ClanCycle.Moment now = ClanMissions.Cycle.At(clock.Now);
        if (now.State != part) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        clocks.GoTo(clock.Now + now.Left);
    }

    /// <summary>Adds the count to all missions of the tester's clan.</summary>
    public void Work(Player player, sGAME_REQ_CHEAT_CLUB_PURPOSE_COUNT request, sGAME_ANS_CHEAT_CLUB_PURPOSE_COUNT answer)
    {
        int period = ClanMissions.Cycle.At(clock.Now).Period;
        long key = player.Account.Key;
        player.Account.Also(database =>
        {
            if (ClanRows.ClanOf(database, key) is not (> 0 and var clan)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_CLUB_MEMBER);
            foreach (int line in ClanMissions.LinesOf(clan, period)) ClanWork.Add(database, clan, period, key, line, request.purposeCount);
        });
    }

    /// <summary>Changes the tester's own points, because the score of a clan is the sum of its members' points.</summary>
    public void SetScore(Player player, sGAME_REQ_CHEAT_CLUB_RANK request, sGAME_ANS_CHEAT_CLUB_RANK answer)
    {
        long key = player.Account.Key;
        using SqliteConnection database = store.Open();
        if (ClanRows.ClanOf(database, key) is not (> 0 and var clan)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_CLUB_MEMBER);
        int others = Clans.ScoreOf(ClanRows.Of(database, clan).Where(row => row.Player != key));
        ProgressCheats.GoTo(player.Account, (ushort)Math.Clamp(request.clubScore - others, 0, ushort.MaxValue));
        clans.TellPoints(player);
    }
}
