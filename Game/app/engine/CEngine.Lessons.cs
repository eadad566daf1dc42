using NetMessage;

namespace Plumefrolic;

/// <content>Lessons: short rounds that teach one thing each.</content>
public sealed partial class CEngine
{
    /// <summary>Begins a lesson, in the place of the one that runs.</summary>
    public void NextGameForGameTip(TutorialAct lesson)
    {
        MakeRoomForRound();
        StoryManager.Instance.CurTutorialActInstance = lesson;
        QuickStartMode = false;
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        StartStage([CharacterSlotManager.Instance.m_leaderCharacter], lesson.mStageID, startinghole: 1, eGAME_RULE.STROKE, isLesson: true);
    }
}
