using Microsoft.Data.Sqlite;
using static NetMessage.eCO_OP_MISSION_STATE;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>
/// The shared missions of a clan. The activities of all players count, house players contribute their part, and everyone gets the same
/// reward.
/// </summary>
sealed partial class ClanMissions : IDeedCounter
{
    const int Unpaid = -1;

    /// <summary>
    /// The delay before the clan is notified of who has started, because that player may still be returning from a round.
    /// </summary>
    static readonly TimeSpan AnnouncementDelay = TimeSpan.FromSeconds(5);

    /// <summary>The precision of the reported time of a step.</summary>
    static readonly TimeSpan TimePrecision = TimeSpan.FromMinutes(1);

    /// <summary>The smallest and the largest share of a mission that one house player completes in a round.</summary>
    const float MinShare = 0.03f, MaxShare = 0.1f;

    /// <summary>
    /// The number of different shares. It is a prime and larger than the number of house players, so that each of them has another share.
    /// </summary>
    const int ZealLevels = 61;

    static readonly TableRow Rule = TableRow.Read("CLUB_INFO_TABLE")[0];

    internal static readonly ClanCycle Cycle =
        new(Rule.Date("SEASON_START"), TimeSpan.FromMinutes(Rule.Int("MISSION_TIME_S")), TimeSpan.FromMinutes(Rule.Int("MISSION_TIME_E")),
        TimeSpan.FromMinutes(Rule.Int("MISSION_TIME_FINISH")));

    static readonly TableRow[] Steps =
        [.. TableRow.Read("CLUB_COOPERATION_MISSION_TABLE").Where(static row => row.Int("GROUP") == Rule.Int("MISSION_GROUP"))];

    static readonly ILookup<int, TableRow> Lines = Steps.ToLookup(static row => row.Int("GROUP_SUB"));

    /// <summary>
    /// The first mission of the same kind. All of them use the same share, so that a house player never wins more matches than it plays.
    /// </summary>
    static readonly Dictionary<int, int> Kinds = Lines.ToDictionary(static line => line.Key,
        static line => Steps.First(step => step.Text("MISSION") == line.First().Text("MISSION")).Int("GROUP_SUB"));

    static readonly ILookup<Deed, int> Counting = Steps.DistinctBy(static row => row.Int("GROUP_SUB"))
        .ToLookup(Deed.Of, static row => row.Int("GROUP_SUB"));

    static readonly int[] Fixed = [.. Lines.Where(static line => line.First().Int("LIST_RANDOM") == 0).Select(static line => line.Key)];

    static readonly int[] Random = [.. Lines.Select(static line => line.Key).Except(Fixed)];

    readonly Store store;
    readonly Mailbox mails;
    readonly Chat chat;
    readonly TimeProvider clock;

    public ClanMissions(Store store, Mailbox mails, Chat chat, TimeProvider clock)
    {
        (this.store, this.mails, this.chat, this.clock) = (store, mails, chat, clock);
        store.Create(ClanWork.Tables);
        ScheduleEnd();
    }

    /// <summary>Schedules the end of the missions, which is the same for all clans and is announced in their chats.</summary>
    void ScheduleEnd()
    {
        DateTime now = clock.Now;
        if (Cycle.At(now) is not { State: not NONE, Period: var period }) return;
        if (Cycle.EndOfWork(period) <= now) period++;
        clock.At(Cycle.EndOfWork(period), () =>
        {
            chat.TellClans(Speech.MissionEnds);
            TellOfRest();
            ScheduleEnd();
        });
    }

    public void Count(Player player, Deed deed)
    {
        if (Cycle.At(clock.Now) is not { State: PROGRESS } now || !Counting.Contains(deed.Once)) return;
        long key = player.Account.Key;
        player.Account.Also(database =>
        {
            if (ClanRows.ClanOf(database, key) is not (> 0 and var clan)) return;
            int[] lines = [.. Counting[deed.Once].Intersect(LinesOf(clan, now.Period))];
            if (lines.Length == 0) return; // a mission of other clans
            bool isFirst = ClanWork.Of(database, clan, now.Period).Keys.All(static done => HouseKey.IsHouse(done.Player));
            if (isFirst) clock.After(AnnouncementDelay, () => chat.TellClan(clan, Speech.MissionBegins, key));
            List<ClanRow> rows = ClanRows.Of(database, clan);
            CountSteps(database, clan, rows, now, BeginOf(now)); // the steps reached by house players alone
            foreach (int line in lines) ClanWork.Add(database, clan, now.Period, key, line, deed.Count);
            CountSteps(database, clan, rows, now, clock.Now);
            player.Afterwards(() => TellOfDeed(rows.Where(static row => row.IsMember), key, deed.Count, isFirst));
        });
    }

    /// <summary>The additional mission of a clan, which changes with each round.</summary>
    static int ExtraLineOf(long clan, int period) => Random[(int)((clan + period) % Random.Length)];

    internal static IEnumerable<int> LinesOf(long clan, int period) => [.. Fixed, ExtraLineOf(clan, period)];

    static (long Clan, ClanRow Member, List<ClanRow> All) Find(SqliteConnection database, long player)
    {
        (long clan, eCLUB_POSITION _) = ClanRows.MembershipOf(database, player);
        List<ClanRow> members = ClanRows.Of(database, clan).FindAll(static row => row.IsMember);
        ClanRow own = members.Find(row => row.Player == player);
        return own.Player != 0 ? (clan, own, members) : throw new Refusal(NERR_CLUB_MISSION_NOT_JOIN);
    }

    static DateTime BeginOf(ClanCycle.Moment now) => Cycle.EndOfWork(now.Period) - Cycle.Work;

    /// <summary>The time up to which work counts.</summary>
    DateTime WorkedUntil(ClanCycle.Moment now) => Cycle.EndOfWork(now.Period) is var end && clock.Now < end ? clock.Now : end;

    Dictionary<(long Player, int Line), int> WorkOf(SqliteConnection database, long clan, List<ClanRow> members, ClanCycle.Moment now)
    {
        Dictionary<(long Player, int Line), int> work = ClanWork.Of(database, clan, now.Period);
        foreach (ClanRow house in members.Where(static row => row.IsHouse))
            foreach (int line in LinesOf(clan, now.Period))
                work[(house.Player, line)] = work.GetValueOrDefault((house.Player, line)) + WorkOf(house, line, now, WorkedUntil(now));
        return work;
    }

    /// <summary>The work of a house player, which increases steadily from the day of joining the clan.</summary>
    static int WorkOf(ClanRow house, int line, ClanCycle.Moment now, DateTime until)
    {
        DateTime begin = BeginOf(now), from = house.Since > begin ? house.Since : begin;
        if (until <= from) return 0;
        int zeal = (HouseKey.NumberOf(house.Player)!.Value * 17 + Kinds[line] * 23 + now.Period * 29) % ZealLevels;
        float fraction = MinShare + (MaxShare - MinShare) * zeal / (ZealLevels - 1);
        return (int)(Lines[line].Max(static step => step.Int("MISSION_COUNT")) * (float)((until - from) / Cycle.Work) * fraction);
    }

    /// <summary>The clan's progress in each mission.</summary>
    List<(int Line, int Count)> CountLines(SqliteConnection database, long clan, List<ClanRow> members, ClanCycle.Moment now)
    {
        ILookup<int, int> work = WorkOf(database, clan, members, now).ToLookup(static done => done.Key.Line, static done => done.Value);
        return [.. LinesOf(clan, now.Period).Select(line => (line, work[line].Sum()))];
    }

    /// <summary>Saves the steps that the clan has reached, with their times.</summary>
    /// <param name="since">The last known activity of a player. Since then, only house players have worked.</param>
    void CountSteps(SqliteConnection database, long clan, List<ClanRow> rows, ClanCycle.Moment now, DateTime since)
    {
        List<ClanRow> members = rows.FindAll(static row => row.IsMember);
        HashSet<(int, int)> known =
            [.. ClanWork.StepsOf(database, clan, now.Period, clock.Now).Select(static step => (step.Line, step.Goal))];
        foreach ((int line, int count) in CountLines(database, clan, members, now))
            foreach (int goal in Lines[line].Select(static step => step.Int("MISSION_COUNT"))
                .Where(goal => goal <= count && !known.Contains((line, goal))))
                ClanWork.Reach(database, clan, now.Period, line, goal, FindTime(line, count - goal));

        DateTime FindTime(int line, int more)
        {
            DateTime early = since, late = WorkedUntil(now);
            int min = HouseWork(late) - more;
            while (late - early > TimePrecision)
            {
                DateTime middle = early + (late - early) / 2;
                if (HouseWork(middle) < min) early = middle;
                else late = middle;
            }
            return late;

            int HouseWork(DateTime until) => members.Where(static row => row.IsHouse).Sum(house => WorkOf(house, line, now, until));
        }
    }

    /// <summary>Saves the work of a house player who leaves the clan, because it is no longer calculated.</summary>
    public void Keep(SqliteConnection database, long clan, ClanRow member)
    {
        ClanCycle.Moment now = Cycle.At(clock.Now);
        if (now.State == NONE) return;
        CountSteps(database, clan, ClanRows.Of(database, clan), now, BeginOf(now));
        foreach (int line in LinesOf(clan, now.Period))
            ClanWork.Add(database, clan, now.Period, member.Player, line, WorkOf(member, line, now, WorkedUntil(now)));
    }

    public async Task Tell(Player player, sGAME_REQ_CLUB_MISSION request, sGAME_ANS_CLUB_MISSION answer)
    {
        ClanCycle.Moment now = Cycle.At(clock.Now);
        if (now.State == NONE) return;
        long key = player.Account.Key;
        await store.TryWrite(database =>
        {
            (long clan, _, List<ClanRow> members) = Find(database, key);
            CountSteps(database, clan, members, now, BeginOf(now));
        });
        using SqliteConnection noted = store.Open();
        (long clan, ClanRow own, List<ClanRow> members) = Find(noted, key);
        answer.missionInfo.AddRange(CountLines(noted, clan, members, now)
            .Select(static done => new CLUB_MISSION_INFO { missionGroupSub = done.Line, missionCount = done.Count }));
        answer.missionRandGroupSub = ExtraLineOf(clan, now.Period);
        answer.missionClubCoin = CoinsOf(noted, clan, now.Period);
        answer.myMissionPeriodId = ClaimOf(player.Account, own, now.Period);
    }

    /// <summary>A step from an older version may no longer exist.</summary>
    int CoinsOf(SqliteConnection database, long clan, int period) => ClanWork.StepsOf(database, clan, period, clock.Now)
        .Sum(static reached => Lines[reached.Line].FirstOrDefault(step => step.Int("MISSION_COUNT") == reached.Goal)?.Int("R_VALUE") ?? 0);

    /// <returns>
    /// The round for which a member can still claim the reward; 0 if it has been claimed, and a lower value for a member who joined after
    /// the work.
    /// </returns>
    static int ClaimOf(Account account, ClanRow member, int period) =>
        account.The<ClanPay>().Period >= period ? 0 : member.Since < Cycle.EndOfWork(period) ? period : Unpaid;

    public void TellSteps(Player player, sGAME_REQ_CLUB_MISSION_LOG request, sGAME_ANS_CLUB_MISSION_LOG answer)
    {
        using SqliteConnection database = store.Open();
        answer.missionLog.AddRange(
            ClanWork.StepsOf(database, Find(database, player.Account.Key).Clan, Cycle.At(clock.Now).Period, clock.Now)
            .Select(static step =>
                new CLUB_MISSION_LOG { missionGroupSub = step.Line, missionCount = step.Goal, achievedTime = step.Reached.DBTIMESTAMP() }));
    }

    public void TellMembers(Player player, sGAME_REQ_CLUB_MISSION_MEMBER_LOG request, sGAME_ANS_CLUB_MISSION_MEMBER_LOG answer)
    {
        using SqliteConnection database = store.Open();
        (long clan, _, List<ClanRow> members) = Find(database, player.Account.Key);
        Dictionary<(long Player, int Line), int> work = WorkOf(database, clan, members, Cycle.At(clock.Now));
        foreach (ClanRow member in members)
        {
            answer.vVexaKey.Add(member.Player);
            answer.vMemberMissionInfos.Add([.. work.Where(done => done.Key.Player == member.Player)
                .Select(static done => new CLUB_MISSION_INFO { missionGroupSub = done.Key.Line, missionCount = done.Value })]);
        }
    }

    /// <summary>Sends the coins by mail.</summary>
    public void Pay(Player player, sGAME_REQ_CLUB_MISSION_REWARD request, sGAME_ANS_CLUB_MISSION_REWARD answer)
    {
        ClanCycle.Moment now = Cycle.At(clock.Now);
        using SqliteConnection database = store.Open();
        (long clan, ClanRow own, _) = Find(database, player.Account.Key);
        answer.gainClubCoin = CoinsOf(database, clan, now.Period);
        if (now.State != REST || answer.gainClubCoin == 0 || ClaimOf(player.Account, own, now.Period) <= 0)
            throw new Refusal(NERR_NOT_EXIST_CLUB_MISSION_REWARD);
        player.Account.Change<ClanPay>(pay => pay.Period = now.Period);
        mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_CLUB_MISSION_REWARD, new Payment(eITEM_TYPE.CLUB_COIN, answer.gainClubCoin));
    }
}
