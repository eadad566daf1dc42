using Microsoft.Data.Sqlite;
using static NetMessage.eCO_OP_MISSION_STATE;

namespace Plumefrolic.Server;

/// <content>Notifications about a clan's missions.</content>
sealed partial class ClanMissions
{
    public required OnlinePlayers Players { private get; init; }

    /// <summary>Does nothing, because the missions of all clans start automatically. Refuses a request outside of this time.</summary>
    public void Begin(Player player, sGAME_REQ_CLUB_PURPOSE_START request, sGAME_ANS_CLUB_PURPOSE_START answer)
    {
        using SqliteConnection database = store.Open();
        FindMembership(database, player.Account.Key);
        if (Cycle.At(clock.Now).State != PROGRESS) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_NEED_TIME);
    }

    public void Pay(Player player, sGAME_REQ_CLUB_PURPOSE_REWARD request, sGAME_ANS_CLUB_PURPOSE_REWARD answer) =>
        Pay(player, new sGAME_REQ_CLUB_MISSION_REWARD(), new sGAME_ANS_CLUB_MISSION_REWARD());

    /// <param name="isFirst">Whether this activity starts the clan's missions.</param>
    void TellOfWork(IEnumerable<ClanRow> members, long player, int count, bool isFirst)
    {
        long[] all = [.. members.Select(static member => member.Player)];
        if (isFirst)
        {
            var info = new CLUB_PURPOSE_INFO
            {
                purposeGroup = (byte)ClanInfo.Int("MISSION_GROUP"),
                purposeStartTime = GetStart(Cycle.At(clock.Now)).DBTIMESTAMP()
            };
            Players.Tell(all, new sGAME_NOT_CLUB_PURPOSE_START { clubPurposeInfo = info, purposeStartMember = [player] });
        }
        Players.Tell(all, new sGAME_NOT_CLUB_PURPOSE_PERFORM { vexaKey = player, purposeCount = count });
    }

    /// <summary>At the end of the missions, tells all connected members how much each member has contributed.</summary>
    void TellOfEnd()
    {
        using SqliteConnection database = store.Open();
        ClanCycle.Status now = Cycle.At(clock.Now);
        foreach (long clan in Players.Keys.Select(player => ClanRows.GetClan(database, player))
            .Where(static clan => clan > 0).Distinct().ToArray())
        {
            List<ClanRow> members = ClanRows.Of(database, clan).FindAll(static row => row.IsMember);
            ILookup<long, int> work = GetWork(database, clan, members, now)
                .ToLookup(static done => done.Key.Player, static done => done.Value);
            Players.Tell(members.Select(static member => member.Player), new sGAME_NOT_CLUB_PURPOSE_REST
            {
                changePurposeMemberInfos =
                    [.. members.Select(
                        member => new CLUB_PURPOSE_MEMBER_INFO { vexaKey = member.Player, purposeCount = work[member.Player].Sum() })],
            });
        }
    }
}
