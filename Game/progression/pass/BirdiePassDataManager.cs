namespace Plumefrolic;

/// <summary>The season: its levels, what they pay, what brings points, and how far the player is.</summary>
public sealed class BirdiePassDataManager : Singleton<BirdiePassDataManager>
{
    const float Second = 1f;
    const float UntilAskedAgain = 60f;

    /// <summary>So long before its start a season is announced.</summary>
    static readonly TimeSpan Announced = TimeSpan.FromDays(10);

    readonly Dictionary<int, BIRDIE_PASS_MISSION_INFO> counted = [];

    IReadOnlyList<BiridiePassRuleData> m_birdiePassRuleDataList = [];
    ILookup<int, BirdiePassRewardData> m_birdiePassRewardDataContainer = Array.Empty<BirdiePassRewardData>()
        .ToLookup(static row => row.m_seasonId);
    ILookup<int, BirdiePassMissionData> m_birdiePassMissionDataContainer = Array.Empty<BirdiePassMissionData>()
        .ToLookup(static row => row.m_seasonId);
    float m_updateTime;
    float untilAsked;

    /// <summary>A season begins here when it has begun for the server, too: asked earlier, it would still tell of the old one.</summary>
    static DateTime Now => ServerClock.CertainTime;

    /// <summary>The season that runs; null between two.</summary>
    public BiridiePassRuleData? SeasonRuleData { get; private set; }

    /// <summary>How far the player is in it, as soon as the server has told.</summary>
    public BIRDIE_PASS_INFO? BirdiePassServerInfo { get; private set; }

    /// <summary>The start of the next season, once it is announced.</summary>
    public DateTime m_nextSeasonStartTime =>
        m_birdiePassRuleDataList.FirstOrDefault(static season => season.StartDateTime > Now)?.StartDateTime ?? default;

    /// <summary>The prize that was last asked for.</summary>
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
        counted.Clear();
        untilAsked = UntilAskedAgain; // the login asks by itself
    }

    BiridiePassRuleData? GetSeasonRuleData() => Now is var now
        ? m_birdiePassRuleDataList.FirstOrDefault(season => season.StartDateTime <= now && now < season.EndDateTime) : null;

    public bool IsValidSeason() => SeasonRuleData is { } season && BirdiePassServerInfo?.birdiePassId == season.m_id;

    public bool IsCheckNextSeasonStart(DateTime time) => m_nextSeasonStartTime is var start && start > time && start - time < Announced;

    public IEnumerable<BirdiePassRewardData> GetRewards(eBIRDIE_PASS_REWARD_TYPE track) => SeasonRuleData is not { } season ? []
        : m_birdiePassRewardDataContainer[season.m_rewardTableSeasonId].Where(reward => reward.m_payType == track);

    public IEnumerable<BirdiePassMissionData> GetMissions() =>
        SeasonRuleData is { } season ? m_birdiePassMissionDataContainer[season.m_missionTableSeasonId] : [];

    /// <summary>What was done yesterday counts no more for today's.</summary>
    public int GetProgress(BirdiePassMissionData mission) => counted.TryGetValue(mission.m_id, out BIRDIE_PASS_MISSION_INFO? info)
        && (mission.m_missionCategory != eMISSION_CATEGORY.DAILY || TimeManager.SetTime(info.missionCompleteTime)
            >= ServerClock.GetResetStartTime(eTIME_RESET_CONTENT.BP_DAILY_MISSION)) ? info.missionCount : 0;

    public void SetServerInfo(BIRDIE_PASS_INFO info, IEnumerable<BIRDIE_PASS_MISSION_INFO> missions)
    {
        counted.Clear();
        foreach (BIRDIE_PASS_MISSION_INFO mission in missions) counted[mission.missionID] = mission;
        SeasonRuleData = GetSeasonRuleData();
        SetServerInfo(info.birdiePassId > 0 ? info : null);
    }

    public void SetServerInfo(BIRDIE_PASS_INFO? info)
    {
        BirdiePassServerInfo = info;
        RefreshBirdiePassAlarm();
        Changes.Mark();
    }

    /// <summary>True once for each season's pass.</summary>
    public bool IsShowBirdiePassRewardOpenEffect()
    {
        if (BirdiePassServerInfo is not { isBirdiePass: true } info) return false;
        string key = ServerFolder.KeyOf(Login.teamName + nameof(IsShowBirdiePassRewardOpenEffect));
        if (Settings.Current.GetInt(key) == info.birdiePassId) return false;
        Settings.Current.Set(key, info.birdiePassId);
        return true;
    }

    /// <param name="points">Some come with it.</param>
    public void TakePass(int points)
    {
        if (BirdiePassServerInfo is not { isBirdiePass: false } info) return;
        info.isBirdiePass = true;
        info.seasonPoint += points;
        SetServerInfo(info);
    }

    /// <summary>For the server, the next season begins a moment earlier. What counts there is told when that one is asked for.</summary>
    public void UpdateBirdiePassMission(BIRDIE_PASS_MISSION_INFO mission, int points)
    {
        if (BirdiePassServerInfo is not { } info || TimeManager.SetTime(mission.missionCompleteTime) >= SeasonRuleData?.EndDateTime) return;
        counted[mission.missionID] = mission;
        info.seasonPoint += points;
        SetServerInfo(info);
    }

    public eBIRDIE_PASS_ITEM_STATE StateOf(BirdiePassRewardData reward)
    {
        if (BirdiePassServerInfo is not { } info) return eBIRDIE_PASS_ITEM_STATE.LOCKENTER;
        bool isFree = reward.m_payType == eBIRDIE_PASS_REWARD_TYPE.FREE;
        int taken = isFree ? info.freeRewardLevel : info.birdieRewardLevel;
        return !isFree && !info.isBirdiePass || reward.m_birdiePassLevel > Level ? eBIRDIE_PASS_ITEM_STATE.LOCKENTER
            : reward.m_birdiePassLevel <= taken ? eBIRDIE_PASS_ITEM_STATE.CHECK
            : reward.m_birdiePassLevel == taken + 1 ? eBIRDIE_PASS_ITEM_STATE.ON : eBIRDIE_PASS_ITEM_STATE.ENTER;
    }

    /// <summary>A menu that is still closed has no news.</summary>
    void RefreshBirdiePassAlarm() => TickerModel.Instance.SetNode("BirdiePass", IsValidSeason() && BirdiePassServerInfo is { } info
        && (info.freeRewardLevel < Level || info.isBirdiePass && info.birdieRewardLevel < Level)
        && UIWindowManager.Instance?.GetMenuOpenConditions(eMENU_MODE.BIRDIE_PASS) == true);

    /// <summary>In the lobby, the season's end and the next one's start are noticed.</summary>
    void Tick()
    {
        m_updateTime += Clock.RealDelta;
        untilAsked -= Clock.RealDelta;
        if (m_updateTime < Second) return;
        m_updateTime = 0f;
        if (CSceneMgr.Instance.CurrentScene is not SceneDemo || !Network.IsConnectToGameServer()) return;
        BiridiePassRuleData? season = GetSeasonRuleData();
        bool isNew = season != SeasonRuleData; // a pass that waited for it may have told of it already, but not of its missions
        SeasonRuleData = season;
        if (season is null) End();
        else if (isNew || !IsValidSeason() && untilAsked <= 0f) Ask();
        RefreshBirdiePassAlarm();
    }

    void End()
    {
        if (BirdiePassServerInfo is not null) SetServerInfo(null);
    }

    /// <summary>Whatever comes of it, the next time is a while off.</summary>
    void Ask()
    {
        untilAsked = UntilAskedAgain;
        Network.GAME_REQ_BIRDIE_PASS_MISSION();
    }
}
