using Microsoft.Data.Sqlite;
using static NetMessage.eCO_OP_MISSION_STATE;

namespace Plumefrolic.Server;

/// <summary>
/// Lets testers change their clan's rank and finish its missions. Only available on a server that was started for testing.
/// </summary>
sealed class ClanCheats(Store store, Clans clans, ClockCheats clockCheats, TimeProvider clock)
{
    public void EndWork(Player player, sGAME_REQ_CHEAT_CLUB_PURPOSE_END request, sGAME_ANS_CHEAT_CLUB_PURPOSE_END answer) =>
        EndPhase(PROGRESS);

    public void EndRest(Player player, sGAME_REQ_CHEAT_CLUB_PURPOSE_REST_END request, sGAME_ANS_CHEAT_CLUB_PURPOSE_REST_END answer) =>
        EndPhase(REST);

    /// <summary>Moves the server's clock to the end of a phase, because all clans have the same schedule.</summary>
    void EndPhase(eCO_OP_MISSION_STATE phase)
    {
        ClanCycle.Status now = ClanMissions.Cycle.At(clock.Now);
        if (now.State != phase) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        clockCheats.SetClock(clock.Now + now.TimeLeft);
    }

    /// <summary>Adds the count to all missions of the tester's clan.</summary>
    public void AddWork(Player player, sGAME_REQ_CHEAT_CLUB_PURPOSE_COUNT request, sGAME_ANS_CHEAT_CLUB_PURPOSE_COUNT answer)
    {
        int period = ClanMissions.Cycle.At(clock.Now).Period;
        long key = player.Account.Key;
        player.Account.AlsoWrite(database =>
        {
            if (ClanRows.GetClan(database, key) is not (> 0 and var clan)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_CLUB_MEMBER);
            foreach (int mission in ClanMissions.GetMissions(clan, period))
                ClanWork.Add(database, clan, period, key, mission, request.purposeCount);
        });
    }

    /// <summary>Changes the tester's own points, because the score of a clan is the sum of its members' points.</summary>
    public void SetScore(Player player, sGAME_REQ_CHEAT_CLUB_RANK request, sGAME_ANS_CHEAT_CLUB_RANK answer)
    {
        long key = player.Account.Key;
        using SqliteConnection database = store.Open();
        if (ClanRows.GetClan(database, key) is not (> 0 and var clan)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_CLUB_MEMBER);
        int otherScore = Clans.GetScore(ClanRows.Of(database, clan).Where(row => row.Player != key));
        ProgressCheats.SetLadderPoints(player.Account, (ushort)Math.Clamp(request.clubScore - otherScore, 0, ushort.MaxValue));
        clans.TellPoints(player);
    }
}
