using System.Globalization;
using static NetMessage.eCO_OP_MISSION_STATE;

namespace Q4;

/// <content>What the clan does together, and what that brings.</content>
public sealed partial class ClanManager
{
    /// <summary>All steps of a line, by its number.</summary>
    readonly SortedDictionary<int, List<ClanCoOpMission>> missionLines = [];

    ClanCycle cycle = new(DateTime.MaxValue, TimeSpan.Zero, TimeSpan.Zero, TimeSpan.Zero);

    /// <summary>In the order in which they are shown.</summary>
    public List<ClanCoOpMissionModel> CoOpMissions { get; private set; } = [];

    /// <summary>The newest first.</summary>
    public List<ClanCoOpMissionLogModel> CoOpMissionLogs { get; private set; } = [];

    /// <summary>Those who have done most first.</summary>
    public List<ClanCoOpMissionRecordModel> CoOpMissionRecords { get; private set; } = [];

    /// <summary>What each member gets when the work is done.</summary>
    public int CurrentCoOpMissionCoin { get; private set; }

    /// <summary>A new part of a round begins when the server has certainly begun it: what is asked then isn't asked again.</summary>
    public ClanCycle.Moment MissionMoment => cycle.At(ServerClock.CertainTime);

    void ParseMissions()
    {
        missionLines.Clear();
        foreach (ClanCoOpMission step in BinaryParser.StartLoadData<ClanCoOpMission>("CLUB_COOPERATION_MISSION_TABLE_data"))
        {
            if (step.groupId != rule.missionGroup) continue;
            if (!missionLines.TryGetValue(step.groupSub, out List<ClanCoOpMission>? line)) missionLines[step.groupSub] = line = [];
            line.Add(step);
        }
        if (DateTime.TryParse(rule.seasonStartTime, CultureInfo.InvariantCulture, out DateTime start))
            cycle = new ClanCycle(start, TimeSpan.FromMinutes(rule.missionStartTime), TimeSpan.FromMinutes(rule.missionEndTime),
                TimeSpan.FromMinutes(rule.missionCalculationTime));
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

    /// <summary>The round for whose pay the server has been asked since it told of the clan; 0 for none.</summary>
    int askedPeriod;

    /// <summary>
    /// While coins are paid, the player must learn of his own before he looks for them, also if the work ends while he is in the lobby.
    /// </summary>
    public void KeepFresh()
    {
        if (!HasMyClan() || MissionMoment is not { State: REST } now || askedPeriod == now.Period || !Network.IsAtHome) return;
        askedPeriod = now.Period;
        Network.GAME_REQ_CLUB_MISSION();
    }

    /// <summary>Grows with each piece of news of the clan's work.</summary>
    public int WorkNews { get; private set; }

    /// <summary>The clan's work has begun or ended, or somebody has done something for it.</summary>
    public void OnNotClanQuest() => WorkNews++;

    public void OnAnsClubMissionReward() => GetMyClanMemberModel(MyKey)?.periodID = 0;

    /// <summary>Whether there are coins to collect now.</summary>
    public bool HasMissionReward =>
        HasMyClan() && MissionMoment.State == REST && CurrentCoOpMissionCoin > 0 && GetMyClanMemberModel(MyKey) is { periodID: > 0 };

    static string SeenKey(eCO_OP_MISSION_STATE state) =>
        ServerFolder.KeyOf($"{Login.teamName}ClanCoOpMission{(state == PROGRESS ? "Progress" : "Rest")}");

    /// <summary>A new round of work, or of pay, is news until the player has seen it.</summary>
    public bool HasNewMissions =>
        HasMyClan() && MissionMoment is { State: PROGRESS or REST } now && Settings.Current.GetInt(SeenKey(now.State)) != now.Period;

    /// <summary>The player looks at the missions.</summary>
    public void CheckClanMissionTabTicker()
    {
        if (MissionMoment is { State: PROGRESS or REST } now) Settings.Current.Set(SeenKey(now.State), now.Period);
    }
}
