/*
 * Shows one square in the state that Journey works out for it, and passes clicks to the card's
 * menu. SetMissionData must run first, because it stores the ID that OnClick sends. The progress
 * panel also serves as the flag for whether the square can be chosen.
 */
namespace Plumefrolic;

/// <summary>A square of the bingo card.</summary>
public sealed class UI_StartQuestBingoBoard : Component
{
    public Lettering m_ClosedNumber;
    public Q4Text m_Number;
    public Image m_Icon;
    public SceneObject MissionProgressPanel;
    public SceneObject MissionClearTicekr;
    public SceneObject CompletePanel;
    public SceneObject SelectPanel;

    /// <summary>Marks a square that belongs to a full line.</summary>
    public SceneObject BingoRewardPanel;

    int mMissionId;

    public void SetMissionData(int missionId, int selected, bool isInLine)
    {
        BingoRewardPanel.Active = isInLine;
        mMissionId = missionId;
        eSTARTQUEST_STATE state = Journey.GetBingoState(missionId);
        StartQuestBingoMission? mission = Journey.GetBingoMission(missionId);
        // An unknown ID gives an empty number and, below, the icon "mission".
        string number = $"{mission?.Number}";
        (m_ClosedNumber.Content, m_Number.text) = (number, number);
        UIUtil.ChangeSprite("Icons/", mission?.icon ?? "mission", m_Icon);
        // Stays on when the goal is reached, so that the square can still be clicked to take its
        // prize.
        MissionProgressPanel.Active = state is eSTARTQUEST_STATE.MISSION_PROGRESS or eSTARTQUEST_STATE.MISSION_CLEAR;
        (MissionClearTicekr.Active, CompletePanel.Active) =
            (state == eSTARTQUEST_STATE.MISSION_CLEAR, state == eSTARTQUEST_STATE.MISSION_COMPLETE);
        // Reads the panel set above, so a closed or completed square isn't marked even if its ID
        // is the chosen one.
        SelectPanel.Active = missionId == selected && MissionProgressPanel.Active;
    }

    public void PlayCompletion() => CompletePanel.Get<ClipPlayer>()?.Play("BADGE_OPEN");

    public void OnClick()
    {
        if (MissionProgressPanel.Active) Object.GetInParents<UI_StartQuestBingo>()!.OnClickBingoMission(mMissionId);
    }
}
