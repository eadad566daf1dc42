/*
 * Fills the panel from the journey's current mission and shows either the reward button or, if the
 * mission has a target menu, the shortcut. SetData stores the mission in m_MissionInfo, which the
 * click handlers and GetMissionID read, so they act on the mission last shown.
 */
namespace Plumefrolic;

/// <summary>The mission at a stop, with its prize.</summary>
public sealed class UI_StartQuestMissionButton : Component
{
    public Image m_ImgMissionIcon;
    public Q4Text m_TextMissionTitle;
    public Q4Text m_TextMissionDescription;
    public Slider m_SliderMissionAchievement;
    public Q4Text m_TextMissionAchievement;
    public UIPrize m_Reward;
    public Q4Button m_RewardReceiveBtn;
    public Q4Button m_ShortCutBtn;

    StartQuestMission m_MissionInfo = new();

    public int GetMissionID() => m_MissionInfo.id;

    public void SetData()
    {
        StartQuestManager journey = Journey;
        // Without a mission the panel and m_MissionInfo keep what they had.
        if (journey.GetStartQuestMission() is not { } mission) return;
        m_MissionInfo = mission;
        // Progress is capped at the goal, so 7 of 5 appears as 5/5 with a full slider.
        int doneCount = Math.Min(journey.CurrentDiceMissionInfo!.missionCount, mission.count);
        UIUtil.ChangeSprite("Icons/", mission.icon, m_ImgMissionIcon);
        m_TextMissionTitle.text = CTextData.GetText(mission.title);
        m_TextMissionDescription.text = mission.Text;
        // A goal of 0 would give 0/0, which is NaN. The full bar agrees with isDone, since 0 >= 0.
        m_SliderMissionAchievement.Value = mission.count > 0 ? (float)doneCount / mission.count : 1f;
        m_TextMissionAchievement.text = $"{doneCount}/{mission.count}";
        m_Reward.Show(mission.rewardType, mission.rewardId, mission.rewardValue);
        bool isDone = doneCount >= mission.count;
        m_RewardReceiveBtn.Object.Active = m_RewardReceiveBtn.Interactable = isDone;
        m_ShortCutBtn.Object.Active = !isDone && mission.shotcutMenu != eMENU_MODE.DEFAULT;
    }

    public void OnClickRewardReceive()
    {
        if (!Inventory.IsFullWarningByItemIDX(m_MissionInfo.rewardId, m_MissionInfo.rewardType, m_MissionInfo.rewardValue))
            Network.GAME_REQ_DICE_MISSION_REWARD().AwaitWithButtonDisabled(m_RewardReceiveBtn, SetData);
    }

    public void OnClickShortCut() => Windows.GoToTask(m_MissionInfo.shotcutMenu, m_MissionInfo.tapType);
}
