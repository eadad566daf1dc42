/*
 * Shows the chosen square's mission and lets the player take its prize or go to the menu where it
 * is done. SetData and SetVoidMission change the choice, and Refresh redraws it, or drops it when
 * it no longer applies. The menu reads GetMissionID to mark the tile. Before a prize is requested,
 * the square is stored in Journey, where the answer's handler and the celebration find it.
 */
namespace Plumefrolic;

/// <summary>The mission of the chosen square, with its prize.</summary>
public sealed class UI_StartQuestBingoMissionButton : Component
{
    public SceneObject m_MissionProgress;

    /// <summary>Explains how to play the card, while no square is chosen.</summary>
    public SceneObject m_MissionVoid;
    public Q4Text m_Hint;

    public Q4Text m_TextMissionTitle;
    public Q4Text m_TextMissionDescription;
    public Slider m_SliderMissionAchievement;
    public Q4Text m_TextMissionAchievement;
    public UI_RewardItem m_Reward;
    public Q4Button m_RewardReceiveBtn;
    public Q4Button m_ShortCutBtn;

    StartQuestBingoMission? m_MissionInfo;

    /// <summary>0 while no square is chosen.</summary>
    public int GetMissionID => m_MissionInfo?.id ?? 0;

    public void SetVoidMission()
    {
        m_MissionInfo = null;
        Refresh();
    }

    public void SetData(int missionId)
    {
        // An unknown ID gives null, which Refresh shows as no choice.
        m_MissionInfo = Journey.GetBingoMission(missionId);
        Refresh();
    }

    public void Refresh()
    {
        // A choice lasts only while its square is open and its prize not collected. It falls away
        // after the prize, or when another card makes the square NORMAL.
        if (m_MissionInfo is not null && Journey.GetBingoState(m_MissionInfo.id) is eSTARTQUEST_STATE.MISSION_COMPLETE
            or eSTARTQUEST_STATE.NORMAL) m_MissionInfo = null;
        (m_MissionProgress.Active, m_MissionVoid.Active) = (m_MissionInfo is not null, m_MissionInfo is null && Journey.IsBingo);
        // The last text appears when the final spin's prizes have all been collected, so there is
        // nothing to spin or choose.
        m_Hint.TextKey = Journey.CanSpin ? "BINGO_VOID_SPIN" : Journey.HasOpenSquares ? "BINGO_VOID" : "BINGO_VOID_FULL";
        if (m_MissionInfo is not { } mission) return;
        // Capped at the goal, so a count of 7 for a goal of 5 shows 5/5 and fills the slider
        // exactly.
        int doneCount = Math.Min(Journey.GetBingoSlot(mission.id)?.missionCount ?? 0, mission.count);
        m_TextMissionTitle.text = CTextData.GetTextFormat("BINGO_MISSION_NUMBER", mission.Number);
        m_TextMissionDescription.text = CTextData.GetTextFormat(mission.desc, mission.count);
        m_TextMissionAchievement.text = $"{doneCount}/{mission.count}";
        m_SliderMissionAchievement.Value = (float)doneCount / mission.count;
        m_Reward.SetReward(mission.rewardType, mission.rewardId, mission.rewardValue);
        bool isReached = doneCount >= mission.count;
        m_RewardReceiveBtn.Object.Active = m_RewardReceiveBtn.Interactable = isReached;
        m_ShortCutBtn.Object.Active = !isReached && mission.shotcutMenu != eMENU_MODE.DEFAULT;
    }

    public void OnClickRewardReceive()
    {
        // Checked before anything is stored or sent, so a full inventory leaves the square as it
        // is.
        if (m_MissionInfo is not { } mission || Inventory.IsFullWarningByItemIDX(mission.rewardId, mission.rewardType, mission.rewardValue))
            return;
        // Set before sending, because the answer's handler marks this square as rewarded.
        Journey.CurrentBingoMissionId = GetMissionID;
        Network.GAME_REQ_BINGO_MISSION_COMPLETE(GetMissionID).AwaitWithButtonDisabled(m_RewardReceiveBtn, HandleRefusal);
    }

    static void HandleRefusal()
    {
        // Otherwise a later celebration would animate a square whose prize wasn't given.
        Journey.CurrentBingoMissionId = 0;
        UIWindowManager.Instance?.GetMenu<UI_StartQuestBingo>()?.Init();
    }

    /// <summary>
    /// Needs a chosen mission. Refresh turns this button on only for one that isn't reached and has
    /// a menu of its own.
    /// </summary>
    public void OnClickShortCut() => UIWindowManager.Instance?.GoToTask(m_MissionInfo!.shotcutMenu, m_MissionInfo.tapType);
}
