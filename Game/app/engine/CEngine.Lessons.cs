namespace Plumefrolic;

/// <content>Lessons are short separate rounds. The server isn't involved until the player has learned something.</content>
public sealed partial class CEngine
{
    /// <summary>Who takes lessons: the golfer chosen for practice, or the leader.</summary>
    public static eCHAR_TYPE LessonGolfer =>
        Golfers.GetCharacterDeck(eDeckType.practice) is [var first, ..] ? first : Golfers.m_leaderCharacter;

    public void StartTutorialTipPlay(uint actId)
    {
        if (Story.GetTutorialAct(actId) is not { } lesson || !Terrain.StartStage(lesson.mStageId, 1))
        {
            Log.Error($"There is no lesson {actId}.");
            return;
        }
        QuickStart = null;
        RoomManager room = Room;
        room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        Story.mCurAct = actId;
        StoryManager.ParseTutorialActTable(lesson.mStageId);
        Quests.InitCurrentActTutorialData();
        room.m_tMyPlayer.SetTagTurnInfo([LessonGolfer], Golfers.friendDeckIndex);
        StartGame(new RoundStart(eGAME_RULE.STROKE, eNETWORK_TYPE.SINGLE) { IsTutorialTipMode = true });
    }

    /// <summary>Starts the next lesson in place of the finished one.</summary>
    public void NextGameForGameTip(uint actId)
    {
        ClearCurrentRound();
        StartTutorialTipPlay(actId);
    }
}
