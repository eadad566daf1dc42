using static NetMessage.eSINGLE_GAME_MODE;

namespace Plumefrolic;

/// <content>The player's tasks in a round, apart from the score.</content>
public sealed partial class UIInGame
{
    public SceneObject m_MissionSide;

    static bool HasQuests => Room.SingleGameMode is SINGLE_GAME_MODE_TRAINING or SINGLE_GAME_MODE_STORY;

    /// <param name="isArrival">Whether the golfer has just reached the hole.</param>
    void ShowMissions(bool isArrival)
    {
        if (GameEngine.m_nTestUIRemoveForMovie > 0) return;
        m_MissionSide.Active = HasQuests && Story.CurActInstance.mPlayerQuest.Count > 0;
        if (m_MissionSide.Active) GetGameUI<UI_InGameQuestInfo>()?.IsActive = true;
        bool hasTask = PlayQuestManager.Instance.HasPlayQuest || Room.IsSingleGameLearningMode;
        GetGameUI<UIIngameSpecialRuleInfo>()?.IsActive = !hasTask;
        if (GetGameUI<UIIngamePlayQuestMissionInfo>() is { } missions) CheckPlayQuestMissionState(missions, hasTask, isArrival);
    }

    void HideMissions()
    {
        GetGameUI<UIIngamePlayQuestMissionInfo>()?.IsActive = false;
        m_MissionSide.Active = false;
    }

    /// <summary>In some modes the panel is open on the first hole, so that the player reads the task.</summary>
    void CheckPlayQuestMissionState(UIIngamePlayQuestMissionInfo missions, bool hasTask, bool isArrival)
    {
        missions.IsActive = hasTask;
        if (!missions.IsActive) return;
        if (Room.IsSingleGameLearningMode) ShowLesson(missions);
        if (!isArrival || GameEngine.m_nRoundingIndex > 1) return;
        bool isOpen = PlayQuestManager.Instance.GetInGameUIStartSetting(Room.SingleGameMode) == AnimationStatePlayer.ePlayState.OPEN;
        missions.ShowPanel(isOpen, isSkip: true, playSE: false, finishAction: null);
        UiGameModeDirection?.IsActive = true;
    }

    static void ShowLesson(UIIngamePlayQuestMissionInfo missions)
    {
        if (Room.CurGameRule is GameRuleHoleCut rule)
            missions.SetMissionText(CTextData.GetText("LEARNING_MODE_023"),
                new UIIngamePlayQuestMissionInfo.MissionInfoData(CTextData.GetTextFormat("LEARNING_MODE_024",
                    CUtil.GetScoreName(rule.CheckScore)), ""));
        else
            missions.SetMissionText(CTextData.GetText("LEARNING_MODE_032"),
                new UIIngamePlayQuestMissionInfo.MissionInfoData(CTextData.GetText("LEARNING_MODE_033"), ""));
        missions.SetRule();
    }
}
