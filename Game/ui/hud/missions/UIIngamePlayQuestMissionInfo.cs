using System.Globalization;
using static NetMessage.eSINGLE_GAME_MODE;
using static Plumefrolic.INGAME_MISSION_SUB_CONDITION_TYPE;

namespace Plumefrolic;

/// <summary>The task of the round: its missions with their progress, and the special rules.</summary>
public sealed class UIIngamePlayQuestMissionInfo : UIDrawer, IRefreshable
{
    public Q4Text m_MissionTitle;

    /// <summary>The main mission and the additional one.</summary>
    public UIMissionLine[] m_Lines;
    public SceneObject m_ClearFlag;
    public SceneObject m_FailFlag;
    public SceneObject m_SuccessEffect;
    public SceneObject m_RuleIcon;

    IReadOnlyList<InGameMissionBase> missions = [];

    /// <summary>A line in a lesson, without a count.</summary>
    public readonly record struct MissionInfoData(string MissionText, string MissionProgress);

    public bool Initialized { get; private set; }

    /// <summary>Only shown in rounds with a task.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            if (!Initialized) return;
            bool hasTask = missions.Count > 0 || Room.SingleGameMode == SINGLE_GAME_MODE_LEARNING;
            if (missions.Count > 0) OnRefresh();
            if (!value || !hasTask) CloseEnd(null);
            base.IsActive = value && hasTask;
        }
    }

    protected override void OnCreated() => Object.Active = false;

    public override void OnInitHole(byte holeIndex) => Init();

    public void Init()
    {
        // success on the last hole may have been decided after the panel was hidden
        bool isSuccessUnseen = Initialized && m_SuccessEffect.Active;
        missions = PlayQuests.HasPlayQuest ? [.. RoundMissions.CurrentMissionList.Take(m_Lines.Length)] : [];
        Initialized = true;
        foreach (UIMissionLine line in m_Lines) line.Object.Active = false;
        m_ClearFlag.Active = m_FailFlag.Active = false;
        CloseEnd(null);
        OnRefresh();
        m_SuccessEffect.Active = isSuccessUnseen; // success before an interruption isn't celebrated again
        if (missions.Count == 0) return;
        m_MissionTitle.TextKey = "HUD_TASK";
        SetRule();
    }

    /// <summary>Updates the missions, which a shot may have changed.</summary>
    public void OnRefresh()
    {
        if (missions.Count == 0) return;
        m_FailFlag.Active = missions.Any(static mission => mission.isShowFail && mission.IsFail());
        if (!m_FailFlag.Active && missions.All(static mission => mission.isShowClear)) m_ClearFlag.Active = RoundMissions.CheckComplete();
        SetData();
    }

    void IRefreshable.Refresh() => OnRefresh();

    public void SetData()
    {
        bool isNew = false;
        for (int i = 0; i < missions.Count; i++)
        {
            InGameMissionBase mission = missions[i];
            bool? isClear = mission.isShowClear && mission.IsComplete() ? true : mission.isShowFail && mission.IsFail() ? false : null;
            isNew |= m_Lines[i].Show(mission.missionInfo.GetDescription(isOneLine: false),
                CheckShowConditionInfo(mission) ? GetProgressText(mission) : "", isClear);
        }
        if (isNew && !isShowPanel) m_SuccessEffect.Active = true;
    }

    public void SetRule() => ShowRules(m_RuleIcon);

    public override void OnClickShowPanel()
    {
        base.OnClickShowPanel();
        m_SuccessEffect.Active = false;
    }

    /// <summary>Shows fixed texts, for lessons.</summary>
    public void SetMissionText(string missionTitleText, params ReadOnlySpan<MissionInfoData> missionInfoDatas)
    {
        m_MissionTitle.text = missionTitleText;
        for (int i = 0; i < m_Lines.Length; i++)
        {
            m_Lines[i].Object.Active = false;
            if (i < missionInfoDatas.Length && missionInfoDatas[i].MissionText != "")
                m_Lines[i].Show(missionInfoDatas[i].MissionText, missionInfoDatas[i].MissionProgress, isClear: null);
        }
    }

    public static string GetProgressText(InGameMissionBase mission)
    {
        InGameMissionData info = mission.missionInfo;
        return info.missionType switch
        {
            INGAME_MISSION_TYPE.SHOT_AVERAGE =>
                FormatDistanceProgress(mission.missionProgressCount < 1 ? 0f
                    : mission.missionAccumulateCount / mission.missionProgressCount,
                    info.missionCount),
            INGAME_MISSION_TYPE.RUNDIST => FormatDistanceProgress(mission.missionAccumulateCount, info.missionCount),
            _ when info.conditionCheckType == RATE => FormatProgress(mission.GetRate(), info.missionRate, "%"),
            _ => $"{mission.missionProgressCount}/{info.missionCount}",
        };
    }

    static string FormatDistanceProgress(float current, float goal)
    {
        CUnitManager units = DistanceUnits;
        return FormatProgress(units.GetDistance(current), units.GetDistance(goal), units.GetDistanceUnitString());
    }

    static string FormatProgress(float current, float goal, string unit) =>
        string.Create(CultureInfo.InvariantCulture, $"{current:0.0}{unit}/{goal:0.0}{unit}");

    /// <summary>Whether to show the progress. If a mission allows no exception, numbers are useless until its end.</summary>
    public static bool CheckShowConditionInfo(InGameMissionBase mission) =>
        mission.missionInfo.missionType == INGAME_MISSION_TYPE.SHOT_AVERAGE || mission.isShowClear
        || mission.missionInfo is { conditionCheckType: RATE, missionRate: >= 1 and <= 99 };
}
