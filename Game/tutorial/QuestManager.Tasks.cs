namespace Plumefrolic;

/// <content>What an act or a practice round asks of the player besides a good score.</content>
public sealed partial class QuestManager
{
    static IReadOnlyList<QuestData> Tasks => Story.CurActInstance.mPlayerQuest;

    static bool HasTasks => Room.SingleGameMode is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING;

    public static bool AsksForBirdPoints => HasTasks && Tasks.Any(static task => task.mType == eQUEST_TYPE.BIRD_POINT);

    /// <summary>A round begins with what the server knows to be done, and no more.</summary>
    public static void BeginTasks()
    {
        Quests.BeginMoments();
        foreach (QuestData task in Tasks) task.mClear = task.mClearConfirm;
    }

    /// <summary>A hole has gone onto the score sheet.</summary>
    public static void CheckProgressQuestGameHoleResult() => CheckTasks(isOver: false);

    /// <summary>The last hole is played.</summary>
    public static void CheckProgressQuestGameResult() => CheckTasks(isOver: true);

    static void CheckTasks(bool isOver)
    {
        if (!HasTasks) return;
        var sheet = new TaskSheet(Room.m_tMyPlayer.mRoundingRecords, isOver);
        foreach (QuestData task in Tasks)
        {
            bool isDone = task.mClearConfirm || ActTasks.IsDone(task, sheet);
            if (isDone == task.mClear) continue;
            (task.mClear, task.mClearView) = (isDone, false);
            Changes.Mark();
        }
    }

    /// <summary>
    /// Comes with the round's result, and again with it if the connection broke: what is done counts when the server says so.
    /// </summary>
    public static void TellClearedTasks()
    {
        if (!HasTasks) return;
        foreach (QuestData task in Tasks)
            if (task is { mClear: true, mClearConfirm: false, IsDraft: false }) Network.GAME_REQ_ACT_QUEST_COMPLETE(task.mID);
    }
}
