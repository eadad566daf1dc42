namespace Plumefrolic;

/// <content>The tasks of an act or a practice round, besides a good score.</content>
public sealed partial class QuestManager
{
    static IReadOnlyList<QuestData> Tasks => Story.CurActInstance.mPlayerQuest;

    static bool HasTasks => Room.SingleGameMode is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING;

    public static bool HasBirdPointTask => HasTasks && Tasks.Any(static task => task.mType == eQUEST_TYPE.BIRD_POINT);

    /// <summary>Starts a round with only those tasks done that the server has confirmed.</summary>
    public static void ResetTasks()
    {
        Quests.StartMoments();
        foreach (QuestData task in Tasks) task.mClear = task.mClearConfirm;
    }

    /// <summary>Called when a hole has been added to the score sheet.</summary>
    public static void CheckProgressQuestGameHoleResult() => CheckTasks(isOver: false);

    /// <summary>Called after the last hole.</summary>
    public static void CheckProgressQuestGameResult() => CheckTasks(isOver: true);

    static void CheckTasks(bool isOver)
    {
        if (!HasTasks) return;
        var taskSheet = new TaskSheet(Room.m_tMyPlayer.mRoundingRecords, isOver);
        foreach (QuestData task in Tasks)
        {
            bool isDone = task.mClearConfirm || ActTasks.IsDone(task, taskSheet);
            if (isDone == task.mClear) continue;
            (task.mClear, task.mClearView) = (isDone, false);
            Changes.Mark();
        }
    }

    /// <summary>
    /// Reports the completed tasks together with the round's result, and again with it after a lost connection. They are done when the
    /// server confirms them.
    /// </summary>
    public static void SendClearedTasks()
    {
        if (!HasTasks) return;
        foreach (QuestData task in Tasks)
            if (task is { mClear: true, mClearConfirm: false, IsDraft: false }) Network.GAME_REQ_ACT_QUEST_COMPLETE(task.mID);
    }
}
