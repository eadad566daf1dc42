namespace Q4;

/// <summary>All missions of the game, with the progress that the server has sent.</summary>
public sealed partial class MissionManager : Singleton<MissionManager>
{
    readonly MissionList daily = new(eMISSION_LIST.DAILY, "MISSION_DAILY_TABLE_data", IsUnlocked);
    readonly MissionList weekly = new(eMISSION_LIST.WEEKLY, "MISSION_WEEKLY_TABLE_data");
    readonly MissionList challenge = new(eMISSION_LIST.CHALLENGE, "GAME_MISSION_TABLE_data");
    readonly MissionList eventDaily = new(eMISSION_LIST.EVENT_DAILY, "EVENT_DAILY_MISSION_TABLE_data", static _ => IsEventRunning);
    readonly MissionList events = new(eMISSION_LIST.EVENT, "EVENT_GAME_MISSION_TABLE_data", static _ => IsEventRunning);
    readonly MissionList season;
    readonly MissionList newUser = new(eMISSION_LIST.CARE, "MISSION_NEW_USER_TABLE_data", IsWelcomeMission);
    readonly MissionList returnUser = new(eMISSION_LIST.CARE, "MISSION_RETURN_USER_TABLE_data", IsWelcomeMission);

    /// <summary>When the next season's missions begin.</summary>
    public DateTime m_SeasonMissionResetTime = DateTime.MaxValue;

    /// <summary>The current season. Missions of other seasons are hidden.</summary>
    public int m_nSeasonMissionGroupId;

    /// <summary>Whether the missions of seasons replace those of events.</summary>
    public bool m_bSeasonMissionActive;

    /// <summary>Whether the next season has begun, but hasn't been received yet.</summary>
    public bool IsSeasonOver => m_bSeasonMissionActive && ServerClock.GetCurrentTime() >= m_SeasonMissionResetTime;

    public MissionManager() => season = new MissionList(eMISSION_LIST.EVENT, "SEASON_GAME_MISSION_TABLE_data",
        mission => mission.seasonGroupId == m_nSeasonMissionGroupId);

    public SeasonMisssionRuleData m_SeasonMissionRule { get; private set; } = new();

    /// <summary>Whether the player can do a mission yet.</summary>
    static bool IsUnlocked(CChallengeMissionInfo mission) =>
        mission.missionContent != eMISSION_TYPE.SWITCH_MATCH || SwitchMatchManager.CanPlay;

    static bool IsEventRunning => EventManager.Instance.GetCurrentEventInfo(eEVENT_TYPE.MISSION) is not null;

    static bool IsWelcomeMission(CChallengeMissionInfo mission) =>
        LoginData.Instance is { careType: not eUSER_CRITERION_TYPE.NONE } player && mission.careGroupId == player.careId;

    /// <summary>All lists, including those for other players and other times.</summary>
    IEnumerable<MissionList> AllLists => [daily, weekly, challenge, eventDaily, events, season, newUser, returnUser];

    IEnumerable<MissionList> CurrentLists => [daily, weekly, challenge, eventDaily, this[eMISSION_LIST.EVENT], this[eMISSION_LIST.CARE]];

    public MissionList this[eMISSION_LIST list] => list switch
    {
        eMISSION_LIST.DAILY => daily,
        eMISSION_LIST.WEEKLY => weekly,
        eMISSION_LIST.CHALLENGE => challenge,
        eMISSION_LIST.EVENT_DAILY => eventDaily,
        eMISSION_LIST.EVENT => m_bSeasonMissionActive ? season : events,
        _ => Login.careType == eUSER_CRITERION_TYPE.RETURN ? returnUser : newUser,
    };

    public void Parse()
    {
        foreach (MissionList list in AllLists) list.Parse();
        if (BinaryParser.StartLoadData<SeasonMisssionRuleData>("SEASON_GAME_MISSION_RULE_TABLE_data") is not [.., var rule]) return;
        (m_SeasonMissionRule, m_bSeasonMissionActive) = (rule, rule.isActive);
    }

    public bool IsExistEventMission() => this[eMISSION_LIST.EVENT].VisibleMissions.Any() || eventDaily.VisibleMissions.Any();

    /// <summary>The message for a player who is too late for the welcome missions.</summary>
    [TextKey]
    public static string WelcomeOverKey =>
        Login.careType == eUSER_CRITERION_TYPE.RETURN ? "USER_CRITERION_NOTICE_02" : "USER_CRITERION_NOTICE_01";

    public bool IsExistCareMission() => this[eMISSION_LIST.CARE].VisibleMissions.Any();
}
