namespace Plumefrolic;

/// <summary>A mission of the season, and its progress.</summary>
public sealed class UI_SingleLeagueMissioinCell : InfinityCell<LeagueMissionLine>
{
    public SceneObject m_DoneGround;
    public SceneObject m_Done;
    public SceneObject m_DoneIcon;
    public Image m_Icon;
    public Q4Text m_Desc;
    public Slider m_Progress;
    public Q4Text m_ProgressText;
    public Q4Text m_Condition;
    public Image m_RewardIcon;
    public Q4Text m_RewardCount;

    protected override void Show(LeagueMissionLine line)
    {
        (SingleLeagueMissionData mission, SingleModeData season) = (line.Mission, League.m_data);
        bool isDone = season.IsFulfilled(mission, line.AtEnd);
        m_DoneGround.Active = m_Done.Active = m_DoneIcon.Active = isDone;
        UIUtil.ChangeSprite("Icons/", mission.missionIconImageName, m_Icon);
        m_Desc.text = mission.GetDescription();
        bool hasBar = !isDone && !mission.isEndClear && mission.missionType != eSINGLE_LEAGUE_MISSION.COMPETITION_RANK;
        m_Progress.Object.Active = hasBar;
        int progress = Math.Min(season.GetProgress(mission), mission.missionCompleteCount);
        m_Progress.Value = progress / (float)Math.Max(mission.missionCompleteCount, 1);
        m_ProgressText.text = hasBar ? $"{progress}/{mission.missionCompleteCount}" : "";
        m_Condition.text = hasBar || isDone ? "" : mission.missionType switch
        {
            eSINGLE_LEAGUE_MISSION.COMPETITION_RANK => LeagueTexts.CupStage(season.GetMyLastCupGame()),
            eSINGLE_LEAGUE_MISSION.POST_ENTER => GetCutLineText(season),
            _ => CTextData.GetText(line.AtEnd ? "LEAGUE_MISSION_MISSED" : "LEAGUE_MISSION_AT_END"),
        };
        UIUtil.ShowItemIcon(mission.rewardType, mission.rewardID, m_RewardIcon);
        CUtil.SetMiniTooltipLauncher(m_RewardIcon.Object.Get<UIMiniTooltipLauncher>(), mission.rewardType, mission.rewardID);
        m_RewardCount.text = $"{mission.rewardAmount:N0}";
    }

    /// <summary>The last place that leads to the finals, beside the player's own once there is one.</summary>
    static string GetCutLineText(SingleModeData season)
    {
        uint lastQualifyingRank = League.GetSingleLeagueTable(season.Division)?.GetPostRank(season.Season.Type) ?? 0;
        return season.MyPlayerForRegularResult is { TotalRankPoint: > 0 } ownPlayer
            ? CTextData.GetTextFormat("SINGLEMODE_120", ownPlayer.m_totalRankByPoint, lastQualifyingRank)
            : CTextData.GetTextFormat("LEAGUE_CUT_LINE", lastQualifyingRank);
    }
}
