namespace Plumefrolic;

/// <summary>Steps that remember something: for this run, for the account, or as the last step that was reached.</summary>
static class MemorySteps
{
    public static void SetFlag(TutorialStep step)
    {
        if (step.Values.Read(0, out byte flag)) Tell(flag, step.Done);
    }

    /// <param name="told">Called when the server has answered. If it couldn't save the step, the guide is repeated at the next
    /// login.</param>
    public static void Tell(byte flag, Action told) => Network.GAME_REQ_TUTORIAL_STEP_COMPLETE(flag).Await(told, refused: told);

    public static void GetFlag(TutorialStep step)
    {
        if (step.Values.Read(0, out int minFlag)) step.Choose(Lessons.TutorialFlag >= minFlag, otherField: 1);
    }

    public static void SaveForRun(TutorialStep step)
    {
        if (step.Values.Count != 2) return;
        Quests.Notes[step.Values[0]] = step.Values[1];
        step.Done();
    }

    public static void CheckForRun(TutorialStep step) => Check(step, Quests.Notes.GetValueOrDefault(step.Values[0], ""));

    static void Check(TutorialStep step, string known)
    {
        if (step.Values.Count == 3) step.Choose(known != "" && known == step.Values[1], otherField: 2);
    }

    /// <summary>Whether the player has been told something. Always true for players who skip guides.</summary>
    public static bool IsTold(string note) => QuestManager.SkipsGuides || AccountNotes.Get(note) != "";

    public static void SaveForAccount(TutorialStep step)
    {
        if (step.Values.Count != 2) return;
        AccountNotes.Set(step.Values[0], step.Values[1]);
        step.Done();
    }

    public static void CheckForAccount(TutorialStep step) => Check(step, AccountNotes.Get(step.Values[0]));

    public static void DeleteForAccount(TutorialStep step)
    {
        AccountNotes.Forget(step.Values[0]);
        step.Done();
    }

    /// <summary>Reminds the player of the lessons once, after a lost match.</summary>
    public static void RemindOnce(TutorialStep step)
    {
        bool reminds = Lessons.EnableDefeatedGameTipNotification;
        Lessons.EnableDefeatedGameTipNotification = false;
        step.Choose(reminds, otherField: 0);
    }
}
