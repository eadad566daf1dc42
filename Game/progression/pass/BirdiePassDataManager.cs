namespace Plumefrolic;

/// <summary>The season pass: its levels and prizes, the missions that bring points, and the player's progress.</summary>
public sealed class BirdiePassDataManager : Singleton<BirdiePassDataManager>
{
    const float TickInterval = 1f;
    const float RetryInterval = 60f;

    /// <summary>How long before its start a season is announced.</summary>
    static readonly TimeSpan AnnouncementPeriod = TimeSpan.FromDays(10);

    readonly Dictionary<int, BIRDIE_PASS_MISSION_INFO> missionInfos = [];

    IReadOnlyList<BiridiePassRuleData> m_birdiePassRuleDataList = [];
    ILookup<int, BirdiePassRewardData> m_birdiePassRewardDataContainer = Array.Empty<BirdiePassRewardData>()
        .ToLookup(static row => row.m_seasonId);
    ILookup<int, BirdiePassMissionData> m_birdiePassMissionDataContainer = Array.Empty<BirdiePassMissionData>()
        .ToLookup(static row => row.m_seasonId);
    float m_updateTime;
    float retryTimer;

    /// <summary>A season only begins here when it has also begun on the server, which would otherwise still send the old one.</summary>
    static DateTime Now => ServerClock.SafeServerTime;

    /// <summary>The current season; null between two.</summary>
    public BiridiePassRuleData? SeasonRuleData { get; private set; }

    /// <summary>The player's progress in the season, once the server has sent it.</summary>
    public BIRDIE_PASS_INFO? BirdiePassServerInfo { get; private set; }

    /// <summary>The start of the next season, once it is announced.</summary>
    public DateTime m_nextSeasonStartTime =>
        m_birdiePassRuleDataList.FirstOrDefault(static season => season.StartDateTime > Now)?.StartDateTime ?? default;

    /// <summary>The last prize that was requested.</summary>
    public BirdiePassRewardData PacketSentRewardData { get; set; } = new();

    public int Level => SeasonRuleData?.CalcSeasonLevel(BirdiePassServerInfo?.seasonPoint ?? 0) ?? 1;

    protected override void OnInstance()
    {
        m_birdiePassRuleDataList = BinaryParser.StartLoadData<BiridiePassRuleData>("BIRDIEPASS_RULE_TABLE_data", autoArray: true);
        m_birdiePassRewardDataContainer = BinaryParser.StartLoadData<BirdiePassRewardData>("BIRDIEPASS_REWARD_TABLE_data")
            .ToLookup(static row => row.m_seasonId);
        m_birdiePassMissionDataContainer = BinaryParser.StartLoadData<BirdiePassMissionData>("BIRDIEPASS_MISSION_TABLE_data")
            .ToLookup(static row => row.m_seasonId);
        UpdateCaller.AddUpdateCallback(Tick);
    }

    public void InitLogin()
    {
        SeasonRuleData = GetSeasonRuleData();
        BirdiePassServerInfo = null;
        missionInfos.Clear();
        retryTimer = RetryInterval; // the login already requests it
    }

    BiridiePassRuleData? GetSeasonRuleData() => Now is var now
        ? m_birdiePassRuleDataList.FirstOrDefault(season => season.StartDateTime <= now && now < season.EndDateTime) : null;

    public bool IsValidSeason() => SeasonRuleData is { } season && BirdiePassServerInfo?.birdiePassId == season.m_id;

    public bool IsCheckNextSeasonStart(DateTime time) =>
        m_nextSeasonStartTime is var start && start > time && start - time < AnnouncementPeriod;

    public IEnumerable<BirdiePassRewardData> GetRewards(eBIRDIE_PASS_REWARD_TYPE track) => SeasonRuleData is not { } season ? []
        : m_birdiePassRewardDataContainer[season.m_rewardTableSeasonId].Where(reward => reward.m_payType == track);

    public IEnumerable<BirdiePassMissionData> GetMissions() =>
        SeasonRuleData is { } season ? m_birdiePassMissionDataContainer[season.m_missionTableSeasonId] : [];

    /// <summary>The progress of a mission. Daily missions start again each day.</summary>
    public int GetProgress(BirdiePassMissionData mission) => missionInfos.TryGetValue(mission.m_id, out BIRDIE_PASS_MISSION_INFO? info)
        && (mission.m_missionCategory != eMISSION_CATEGORY.DAILY || TimeManager.SetTime(info.missionCompleteTime)
            >= ServerClock.GetResetStartTime(eTIME_RESET_CONTENT.BP_DAILY_MISSION)) ? info.missionCount : 0;

    public void SetServerInfo(BIRDIE_PASS_INFO info, IEnumerable<BIRDIE_PASS_MISSION_INFO> missions)
    {
        missionInfos.Clear();
        foreach (BIRDIE_PASS_MISSION_INFO mission in missions) missionInfos[mission.missionID] = mission;
        SeasonRuleData = GetSeasonRuleData();
        SetServerInfo(info.birdiePassId > 0 ? info : null);
    }

    public void SetServerInfo(BIRDIE_PASS_INFO? info)
    {
        BirdiePassServerInfo = info;
        RefreshBirdiePassAlarm();
        Changes.Mark();
    }

    /// <summary>Returns true once for each season's pass.</summary>
    public bool IsShowBirdiePassRewardOpenEffect()
    {
        if (BirdiePassServerInfo is not { isBirdiePass: true } info) return false;
        string key = ServerFolder.GetSettingKey(Login.teamName + nameof(IsShowBirdiePassRewardOpenEffect));
        if (Settings.Current.GetInt(key) == info.birdiePassId) return false;
        Settings.Current.Set(key, info.birdiePassId);
        return true;
    }

    /// <param name="points">The points that come with the pass.</param>
    public void UnlockPass(int points)
    {
        if (BirdiePassServerInfo is not { isBirdiePass: false } info) return;
        info.isBirdiePass = true;
        info.seasonPoint += points;
        SetServerInfo(info);
    }

    /// <summary>
    /// Updates a mission. The next season begins a moment earlier on the server; its progress is ignored here, because it arrives when that
    /// season is requested.
    /// </summary>
    public void UpdateBirdiePassMission(BIRDIE_PASS_MISSION_INFO mission, int points)
    {
        if (BirdiePassServerInfo is not { } info || TimeManager.SetTime(mission.missionCompleteTime) >= SeasonRuleData?.EndDateTime) return;
        missionInfos[mission.missionID] = mission;
        info.seasonPoint += points;
        SetServerInfo(info);
    }

    public eBIRDIE_PASS_ITEM_STATE GetState(BirdiePassRewardData reward)
    {
        if (BirdiePassServerInfo is not { } info) return eBIRDIE_PASS_ITEM_STATE.LOCKENTER;
        bool isFree = reward.m_payType == eBIRDIE_PASS_REWARD_TYPE.FREE;
        int claimedLevel = isFree ? info.freeRewardLevel : info.birdieRewardLevel;
        return !isFree && !info.isBirdiePass || reward.m_birdiePassLevel > Level ? eBIRDIE_PASS_ITEM_STATE.LOCKENTER
            : reward.m_birdiePassLevel <= claimedLevel ? eBIRDIE_PASS_ITEM_STATE.CHECK
            : reward.m_birdiePassLevel == claimedLevel + 1 ? eBIRDIE_PASS_ITEM_STATE.ON : eBIRDIE_PASS_ITEM_STATE.ENTER;
    }

    /// <summary>Updates the badge. A menu that is still locked has none.</summary>
    void RefreshBirdiePassAlarm() => TickerModel.Instance.SetNode("BirdiePass", IsValidSeason() && BirdiePassServerInfo is { } info
        && (info.freeRewardLevel < Level || info.isBirdiePass && info.birdieRewardLevel < Level)
        && UIWindowManager.Instance?.GetMenuOpenConditions(eMENU_MODE.BIRDIE_PASS) == true);

    /// <summary>Checks in the lobby whether a season has ended or begun.</summary>
    void Tick()
    {
        m_updateTime += Clock.RealDelta;
        retryTimer -= Clock.RealDelta;
        if (m_updateTime < TickInterval) return;
        m_updateTime = 0f;
        if (CSceneMgr.Instance.CurrentScene is not SceneDemo || !Network.IsConnectToGameServer()) return;
        BiridiePassRuleData? season = GetSeasonRuleData();
        bool isNew = season != SeasonRuleData; // a waiting pass may already have started it, but its missions are still unknown
        SeasonRuleData = season;
        if (season is null) EndSeason();
        else if (isNew || !IsValidSeason() && retryTimer <= 0f) RequestSeason();
        RefreshBirdiePassAlarm();
    }

    void EndSeason()
    {
        if (BirdiePassServerInfo is not null) SetServerInfo(null);
    }

    /// <summary>Requests the season. Whatever the result, the next request has to wait.</summary>
    void RequestSeason()
    {
        retryTimer = RetryInterval;
        Network.GAME_REQ_BIRDIE_PASS_MISSION();
    }
}
