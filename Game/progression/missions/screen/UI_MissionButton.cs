using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic;

/// <summary>A mission in the menu, with its progress, its reward and a button that leads to its menu.</summary>
public sealed class UI_MissionButton : InfinityCell<MissionRow>
{
    public Leaf m_Bg;
    public Leaf m_Tile;
    public Image m_ImgMissionIcon;
    public Q4Text m_TextMissionTitle;

    /// <summary>The name of a permanent goal. Recurring missions have the name of their tab.</summary>
    public Q4Text m_TextGoal;

    public Slider m_SliderMissionAchievement;
    public Q4Text m_TextMissionAchievement;

    /// <summary>A dot for each step of a goal with several steps.</summary>
    public Leaf[] m_Steps;

    public UIPrize m_Reward;

    /// <summary>The additional reward of an event.</summary>
    public UIPrize m_EventReward;

    public Q4Button m_RewardReceiveBtn;
    public Q4Button m_ShortCutBtn;
    public SceneObject m_ClearMark;

    public Color m_DoneGround;
    public Color m_OpenGround;
    public Color m_DoneTile;
    public Color m_OpenTile;
    public Color m_RisingTile;
    public Color m_TakenTile;
    public Color m_StepDone;
    public Color m_StepOpen;

    CChallengeMissionInfo mission = new();

    public CChallengeMissionInfo GetChallengeMissionInfo() => mission;

    protected override void Show(MissionRow row)
    {
        mission = row.Mission;
        Object.Name = $"Mission{mission.List}{mission.ID}";
        DAILY_MISSION_REWARD_STATUS status = mission.Status;
        bool hasSteps = row.StepCount > 1;
        m_Bg.Face = status == CLEAR_MISSION ? m_DoneGround : m_OpenGround;
        m_Tile.Face = status switch
        {
            CLEAR_MISSION => m_DoneTile,
            RECEIVED_REWARD => m_TakenTile,
            _ => hasSteps ? m_RisingTile : m_OpenTile
        };
        UIUtil.ChangeSprite("Icons/", mission.icon, m_ImgMissionIcon);
        m_TextMissionTitle.text = mission.Text;
        m_TextGoal.Object.Active = mission.List is eMISSION_LIST.CHALLENGE or eMISSION_LIST.EVENT;
        m_TextGoal.TextKey = mission.titleKey;
        m_SliderMissionAchievement.Value = mission.count > 0 ? (float)mission.Progress / mission.count : 1f;
        m_TextMissionAchievement.text = $"{CUtil.GetMoneyCommaString(mission.Progress)}/{CUtil.GetMoneyCommaString(mission.count)}";
        for (int i = 0; i < m_Steps.Length; i++)
        {
            m_Steps[i].Object.Active = hasSteps && i < row.StepCount;
            m_Steps[i].Face = i < row.Step - 1 || status != NOT_CLEAR && i < row.Step ? m_StepDone : m_StepOpen;
        }
        m_Reward.Show(mission.rewardType, mission.rewardID, mission.rewardValue);
        m_EventReward.Object.Active = mission.eventRewardOn;
        if (mission.eventRewardOn) m_EventReward.Show(mission.eventRewardType, mission.eventRewardId, mission.eventRewardValue);
        m_ClearMark.Active = status == RECEIVED_REWARD;
        m_RewardReceiveBtn.Object.Active = m_RewardReceiveBtn.Interactable = status == CLEAR_MISSION;
        m_ShortCutBtn.Object.Active = status == NOT_CLEAR && mission.shotcutMenu != eMENU_MODE.DEFAULT;
    }

    public void OnClickRewardReceive() => Network.ClaimMission(mission, m_RewardReceiveBtn);

    public void OnClickShortCut() => Windows.GoToTask(mission.shotcutMenu, mission.tapType);
}
