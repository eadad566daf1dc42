using System.Globalization;
using static NetMessage.eCO_OP_MISSION_STATE;

namespace Q4;

/// <content>The clan's missions, and their reward.</content>
public sealed partial class ClanManager
{
    /// <summary>All steps, by the number of their line.</summary>
    readonly SortedDictionary<int, List<ClanCoOpMission>> missionLines = [];

    ClanCycle cycle = new(DateTime.MaxValue, TimeSpan.Zero, TimeSpan.Zero, TimeSpan.Zero);

    /// <summary>In the order in which they are shown.</summary>
    public List<ClanCoOpMissionModel> CoOpMissions { get; private set; } = [];

    /// <summary>The newest first.</summary>
    public List<ClanCoOpMissionLogModel> CoOpMissionLogs { get; private set; } = [];

    /// <summary>The members with the highest total first.</summary>
    public List<ClanCoOpMissionRecordModel> CoOpMissionRecords { get; private set; } = [];

    /// <summary>The coins that each member gets when the missions are done.</summary>
    public int CurrentCoOpMissionCoin { get; private set; }

    /// <summary>
    /// The current phase of the missions. A new one begins here only when it has certainly begun on the server, because its data is
    /// requested only once.
    /// </summary>
    public ClanCycle.Status MissionStatus => cycle.At(ServerClock.SafeServerTime);

    void ParseMissions()
    {
        missionLines.Clear();
        foreach (ClanCoOpMission step in BinaryParser.StartLoadData<ClanCoOpMission>("CLUB_COOPERATION_MISSION_TABLE_data"))
        {
            if (step.groupId != clanRules.missionGroup) continue;
            if (!missionLines.TryGetValue(step.groupSub, out List<ClanCoOpMission>? line)) missionLines[step.groupSub] = line = [];
            line.Add(step);
        }
        if (DateTime.TryParse(clanRules.seasonStartTime, CultureInfo.InvariantCulture, out DateTime start))
            cycle = new ClanCycle(start, TimeSpan.FromMinutes(clanRules.missionStartTime), TimeSpan.FromMinutes(clanRules.missionEndTime),
                TimeSpan.FromMinutes(clanRules.missionCalculationTime));
    }

    public void InitCoOpMissionDatas() => (CoOpMissions, CoOpMissionLogs, CoOpMissionRecords, CurrentCoOpMissionCoin) = ([], [], [], 0);

    public void OnAnsClubMission(sGAME_ANS_CLUB_MISSION answer)
    {
        GetMyClanMemberModel(MyKey)?.periodID = answer.myMissionPeriodId;
        CurrentCoOpMissionCoin = answer.missionClubCoin;
        CoOpMissions = [.. answer.missionInfo.Where(info => missionLines.ContainsKey(info.missionGroupSub))
            .Select(info => new ClanCoOpMissionModel(missionLines[info.missionGroupSub], info.missionCount))
            .OrderBy(static line => line.Step.list)];
    }

    public void OnAnsClubMissionLog(sGAME_ANS_CLUB_MISSION_LOG answer) => CoOpMissionLogs = [.. answer.missionLog
        .Select(log => (Step: missionLines.GetValueOrDefault(log.missionGroupSub)?.Find(step => step.missionCount == log.missionCount),
            log.achievedTime))
        .Where(static log => log.Step is not null)
        .Select(static log => new ClanCoOpMissionLogModel(log.Step!, TimeManager.SetTime(log.achievedTime)))
        .OrderByDescending(static log => log.completeTime).ThenByDescending(static log => log.Step.id)];

    public void OnAnsClubMissionMemberLog(sGAME_ANS_CLUB_MISSION_MEMBER_LOG answer) =>
        CoOpMissionRecords = [.. answer.vVexaKey.Zip(answer.vMemberMissionInfos)
            .Select(member => (Member: GetMyClanMemberModel(member.First), Work: member.Second))
            .Where(static member => member.Member is not null)
            .Select(static member => new ClanCoOpMissionRecordModel(member.Member!,
                member.Work.GroupBy(static info => info.missionGroupSub)
                    .ToDictionary(static line => line.Key, static line => line.Sum(static info => info.missionCount))))
            .OrderByDescending(static record => record.TotalScore)];

    /// <summary>The last round for which the reward was requested; 0 for none.</summary>
    int requestedPeriod;

    /// <summary>
    /// Requests the player's reward while coins are paid, so that it is known before the player looks for it, even if the missions end
    /// while the player is in the lobby.
    /// </summary>
    public void RequestRewardIfDue()
    {
        if (!HasMyClan() || MissionStatus is not { State: REST } now || requestedPeriod == now.Period || !Network.IsLobbyServerReady)
            return;
        requestedPeriod = now.Period;
        Network.GAME_REQ_CLUB_MISSION();
    }

    /// <summary>Counts the news about the clan's missions.</summary>
    public int MissionsVersion { get; private set; }

    /// <summary>Called when the missions have started or ended, or when a member has contributed.</summary>
    public void OnNotClanQuest() => MissionsVersion++;

    public void OnAnsClubMissionReward() => GetMyClanMemberModel(MyKey)?.periodID = 0;

    /// <summary>Whether there are coins to collect now.</summary>
    public bool HasMissionReward =>
        HasMyClan() && MissionStatus.State == REST && CurrentCoOpMissionCoin > 0 && GetMyClanMemberModel(MyKey) is { periodID: > 0 };

    static string GetSeenKey(eCO_OP_MISSION_STATE state) =>
        ServerFolder.GetSettingKey($"{Login.teamName}ClanCoOpMission{(state == PROGRESS ? "Progress" : "Rest")}");

    /// <summary>Whether there is a new round of missions or rewards that the player hasn't seen yet.</summary>
    public bool HasNewMissions =>
        HasMyClan() && MissionStatus is { State: PROGRESS or REST } now && Settings.Current.GetInt(GetSeenKey(now.State)) != now.Period;

    /// <summary>Marks the missions as seen.</summary>
    public void CheckClanMissionTabTicker()
    {
        if (MissionStatus is { State: PROGRESS or REST } now) Settings.Current.Set(GetSeenKey(now.State), now.Period);
    }
}
