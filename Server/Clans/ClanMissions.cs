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
    const int ShareCount = 61;

    static readonly TableRow ClanInfo = TableRow.Read("CLUB_INFO_TABLE")[0];

    internal static readonly ClanCycle Cycle =
        new(ClanInfo.Date("SEASON_START"), TimeSpan.FromMinutes(ClanInfo.Int("MISSION_TIME_S")),
            TimeSpan.FromMinutes(ClanInfo.Int("MISSION_TIME_E")),
        TimeSpan.FromMinutes(ClanInfo.Int("MISSION_TIME_FINISH")));

    static readonly TableRow[] Steps =
        [.. TableRow.Read("CLUB_COOPERATION_MISSION_TABLE").Where(static row => row.Int("GROUP") == ClanInfo.Int("MISSION_GROUP"))];

    static readonly ILookup<int, TableRow> StepsByMission = Steps.ToLookup(static row => row.Int("GROUP_SUB"));

    /// <summary>
    /// The first mission of the same kind. All of them use the same share, so that a house player never wins more matches than it plays.
    /// </summary>
    static readonly Dictionary<int, int> SameKindMissions = StepsByMission.ToDictionary(static mission => mission.Key,
        static mission => Steps.First(step => step.Text("MISSION") == mission.First().Text("MISSION")).Int("GROUP_SUB"));

    static readonly ILookup<Deed, int> MissionsByDeed = Steps.DistinctBy(static row => row.Int("GROUP_SUB"))
        .ToLookup(Deed.Of, static row => row.Int("GROUP_SUB"));

    static readonly int[] FixedMissions = [.. StepsByMission.Where(static mission => mission.First().Int("LIST_RANDOM") == 0)
        .Select(static mission => mission.Key)];

    static readonly int[] RandomMissions = [.. StepsByMission.Select(static mission => mission.Key).Except(FixedMissions)];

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

    public required Accounts Accounts { private get; init; }

    /// <summary>Schedules the end of the missions, which is the same for all clans and is announced in their chats.</summary>
    void ScheduleEnd()
    {
        DateTime now = clock.Now;
        if (Cycle.At(now) is not { State: not NONE, Period: var period }) return;
        if (Cycle.EndOfWork(period) <= now) period++;
        clock.At(Cycle.EndOfWork(period), () =>
        {
            chat.TellClans(Speech.MissionEnds);
            TellOfEnd();
            ScheduleEnd();
        });
    }

    public void Count(Player player, Deed deed)
    {
        if (Cycle.At(clock.Now) is not { State: PROGRESS } now || !MissionsByDeed.Contains(deed.Once)) return;
        long key = player.Account.Key;
        player.Account.AlsoWrite(database =>
        {
            if (ClanRows.GetClan(database, key) is not (> 0 and var clan)) return;
            int[] missions = [.. MissionsByDeed[deed.Once].Intersect(GetMissions(clan, now.Period))];
            if (missions.Length == 0) return; // a mission of other clans
            bool isFirst = ClanWork.Of(database, clan, now.Period).Keys.All(static entry => HouseKey.IsHouse(entry.Player));
            if (isFirst) clock.After(AnnouncementDelay, () => chat.TellClan(clan, Speech.MissionBegins, key));
            List<ClanRow> rows = ClanRows.Of(database, clan);
            CountSteps(database, clan, rows, now, GetStart(now)); // the steps reached by house players alone
            foreach (int mission in missions) ClanWork.Add(database, clan, now.Period, key, mission, deed.Count);
            CountSteps(database, clan, rows, now, clock.Now);
            player.Afterwards(() => TellOfWork(rows.Where(static row => row.IsMember), key, deed.Count, isFirst));
        });
    }

    /// <summary>The additional mission of a clan, which changes with each round.</summary>
    static int GetExtraMission(long clan, int period) => RandomMissions[(int)((clan + period) % RandomMissions.Length)];

    internal static IEnumerable<int> GetMissions(long clan, int period) => [.. FixedMissions, GetExtraMission(clan, period)];

    static (long Clan, ClanRow Member, List<ClanRow> All) FindMembership(SqliteConnection database, long player)
    {
        (long clan, eCLUB_POSITION _) = ClanRows.GetMembership(database, player);
        List<ClanRow> members = ClanRows.Of(database, clan).FindAll(static row => row.IsMember);
        ClanRow member = members.Find(row => row.Player == player);
        return member.Player != 0 ? (clan, member, members) : throw new Refusal(NERR_CLUB_MISSION_NOT_JOIN);
    }

    static DateTime GetStart(ClanCycle.Status now) => Cycle.EndOfWork(now.Period) - Cycle.Work;

    /// <summary>The time up to which work counts.</summary>
    DateTime EndOfCountedWork(ClanCycle.Status now) => Cycle.EndOfWork(now.Period) is var end && clock.Now < end ? clock.Now : end;

    Dictionary<(long Player, int Mission), int> GetWork(SqliteConnection database, long clan, List<ClanRow> members, ClanCycle.Status now)
    {
        Dictionary<(long Player, int Mission), int> work = ClanWork.Of(database, clan, now.Period);
        foreach (ClanRow house in members.Where(static row => row.IsHouse))
            foreach (int mission in GetMissions(clan, now.Period))
                work[(house.Player, mission)] = work.GetValueOrDefault((house.Player, mission)) + GetWork(house, mission, now,
                    EndOfCountedWork(now));
        return work;
    }

    /// <summary>The work of a house player, which increases steadily from the day of joining the clan.</summary>
    static int GetWork(ClanRow house, int mission, ClanCycle.Status now, DateTime until)
    {
        DateTime begin = GetStart(now), from = house.Since > begin ? house.Since : begin;
        if (until <= from) return 0;
        int share = (HouseKey.NumberOf(house.Player)!.Value * 17 + SameKindMissions[mission] * 23 + now.Period * 29) % ShareCount;
        float fraction = MinShare + (MaxShare - MinShare) * share / (ShareCount - 1);
        return (int)(StepsByMission[mission].Max(static step =>
            step.Int("MISSION_COUNT")) * (float)((until - from) / Cycle.Work) * fraction);
    }

    /// <summary>The clan's progress in each mission.</summary>
    List<(int Mission, int Count)> CountMissions(SqliteConnection database, long clan, List<ClanRow> members, ClanCycle.Status now)
    {
        ILookup<int, int> work = GetWork(database, clan, members, now).ToLookup(static entry => entry.Key.Mission,
            static entry => entry.Value);
        return [.. GetMissions(clan, now.Period).Select(mission => (mission, work[mission].Sum()))];
    }

    /// <summary>Saves the steps that the clan has reached, with their times.</summary>
    /// <param name="since">The last known activity of a player. Since then, only house players have worked.</param>
    void CountSteps(SqliteConnection database, long clan, List<ClanRow> rows, ClanCycle.Status now, DateTime since)
    {
        List<ClanRow> members = rows.FindAll(static row => row.IsMember);
        HashSet<(int, int)> savedSteps =
            [.. ClanWork.GetSteps(database, clan, now.Period, clock.Now).Select(static step => (step.Mission, step.Goal))];
        foreach ((int mission, int count) in CountMissions(database, clan, members, now))
            foreach (int goal in StepsByMission[mission].Select(static step => step.Int("MISSION_COUNT"))
                .Where(goal => goal <= count && !savedSteps.Contains((mission, goal))))
                ClanWork.SaveStep(database, clan, now.Period, mission, goal, FindTime(mission, count - goal));

        DateTime FindTime(int mission, int surplus)
        {
            DateTime earliest = since, latest = EndOfCountedWork(now);
            int requiredWork = HouseWork(latest) - surplus;
            while (latest - earliest > TimePrecision)
            {
                DateTime middle = earliest + (latest - earliest) / 2;
                if (HouseWork(middle) < requiredWork) earliest = middle;
                else latest = middle;
            }
            return latest;

            int HouseWork(DateTime until) => members.Where(static row => row.IsHouse).Sum(house => GetWork(house, mission, now, until));
        }
    }

    /// <summary>Saves the work of a house player who leaves the clan, because it is no longer calculated.</summary>
    public void SaveWork(SqliteConnection database, long clan, ClanRow member)
    {
        ClanCycle.Status now = Cycle.At(clock.Now);
        if (now.State == NONE) return;
        CountSteps(database, clan, ClanRows.Of(database, clan), now, GetStart(now));
        foreach (int mission in GetMissions(clan, now.Period))
            ClanWork.Add(database, clan, now.Period, member.Player, mission, GetWork(member, mission, now, EndOfCountedWork(now)));
    }

    /// <summary>Sends the coins of completed work to a player who leaves the clan, because they could no longer be claimed.</summary>
    public void PayLeaver(SqliteConnection database, long clan, ClanRow member)
    {
        ClanCycle.Status now = Cycle.At(clock.Now);
        if (now.State != REST || member.Since >= Cycle.EndOfWork(now.Period)) return;
        CountSteps(database, clan, ClanRows.Of(database, clan), now, GetStart(now));
        int coins = GetCoins(database, clan, now.Period);
        if (coins == 0) return;
        clock.After(TimeSpan.Zero, () => Accounts.Pay(member.Player, player =>
        {
            bool isDeleted = player.Account.Profile.TeamName == "";
            if (!isDeleted && GetClaim(player.Account, member, now.Period) > 0) SendCoins(player, now.Period, coins);
        }));
    }

    public async Task GetInfo(Player player, sGAME_REQ_CLUB_MISSION request, sGAME_ANS_CLUB_MISSION answer)
    {
        ClanCycle.Status now = Cycle.At(clock.Now);
        if (now.State == NONE) return;
        long key = player.Account.Key;
        await store.TryWrite(database =>
        {
            (long clan, _, List<ClanRow> members) = FindMembership(database, key);
            CountSteps(database, clan, members, now, GetStart(now));
        });
        using SqliteConnection database = store.Open();
        (long clan, ClanRow member, List<ClanRow> members) = FindMembership(database, key);
        answer.missionInfo.AddRange(CountMissions(database, clan, members, now)
            .Select(static entry => new CLUB_MISSION_INFO { missionGroupSub = entry.Mission, missionCount = entry.Count }));
        answer.missionRandGroupSub = GetExtraMission(clan, now.Period);
        answer.missionClubCoin = GetCoins(database, clan, now.Period);
        answer.myMissionPeriodId = GetClaim(player.Account, member, now.Period);
    }

    /// <summary>A step from an older version may no longer exist.</summary>
    int GetCoins(SqliteConnection database, long clan, int period) => ClanWork.GetSteps(database, clan, period, clock.Now)
        .Sum(static reachedStep =>
            StepsByMission[reachedStep.Mission].FirstOrDefault(step => step.Int("MISSION_COUNT") == reachedStep.Goal)?.Int("R_VALUE") ?? 0);

    /// <returns>
    /// The round for which a member can still claim the reward; 0 if it has been claimed, and a lower value for a member who joined after
    /// the work.
    /// </returns>
    static int GetClaim(Account account, ClanRow member, int period) =>
        account.Get<ClanPay>().Period >= period ? 0 : member.Since < Cycle.EndOfWork(period) ? period : Unpaid;

    public void GetSteps(Player player, sGAME_REQ_CLUB_MISSION_LOG request, sGAME_ANS_CLUB_MISSION_LOG answer)
    {
        using SqliteConnection database = store.Open();
        answer.missionLog.AddRange(
            ClanWork.GetSteps(database, FindMembership(database, player.Account.Key).Clan, Cycle.At(clock.Now).Period, clock.Now)
            .Select(static step =>
                new CLUB_MISSION_LOG
                {
                    missionGroupSub = step.Mission, missionCount = step.Goal, achievedTime = step.Reached.DBTIMESTAMP()
                }));
    }

    public void GetMemberWork(Player player, sGAME_REQ_CLUB_MISSION_MEMBER_LOG request, sGAME_ANS_CLUB_MISSION_MEMBER_LOG answer)
    {
        using SqliteConnection database = store.Open();
        (long clan, _, List<ClanRow> members) = FindMembership(database, player.Account.Key);
        Dictionary<(long Player, int Mission), int> work = GetWork(database, clan, members, Cycle.At(clock.Now));
        foreach (ClanRow member in members)
        {
            answer.vVexaKey.Add(member.Player);
            answer.vMemberMissionInfos.Add([.. work.Where(entry => entry.Key.Player == member.Player)
                .Select(static entry => new CLUB_MISSION_INFO { missionGroupSub = entry.Key.Mission, missionCount = entry.Value })]);
        }
    }

    /// <summary>Sends the coins by mail.</summary>
    public void Pay(Player player, sGAME_REQ_CLUB_MISSION_REWARD request, sGAME_ANS_CLUB_MISSION_REWARD answer)
    {
        ClanCycle.Status now = Cycle.At(clock.Now);
        using SqliteConnection database = store.Open();
        (long clan, ClanRow member, _) = FindMembership(database, player.Account.Key);
        answer.gainClubCoin = GetCoins(database, clan, now.Period);
        if (now.State != REST || answer.gainClubCoin == 0 || GetClaim(player.Account, member, now.Period) <= 0)
            throw new Refusal(NERR_NOT_EXIST_CLUB_MISSION_REWARD);
        SendCoins(player, now.Period, answer.gainClubCoin);
    }

    void SendCoins(Player player, int period, int coins)
    {
        player.Account.Change<ClanPay>(pay => pay.Period = period);
        mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_CLUB_MISSION_REWARD, new Payment(eITEM_TYPE.CLUB_COIN, coins));
    }
}
