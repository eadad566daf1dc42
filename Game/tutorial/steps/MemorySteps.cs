namespace Plumefrolic;

/// <summary>Steps that remember something: for this run, for the account, or as the last step that was reached.</summary>
static class MemorySteps
{
    public static void SetFlag(TutorialStep step)
    {
        if (step.Values.TryRead(0, out byte flag)) SendFlag(flag, step.Complete);
    }

    /// <param name="onAnswered">Called when the server has answered. If it couldn't save the step, the guide is repeated at the next
    /// login.</param>
    public static void SendFlag(byte flag, Action onAnswered) =>
        Network.GAME_REQ_TUTORIAL_STEP_COMPLETE(flag).Await(onAnswered, onRefused: onAnswered);

    public static void GetFlag(TutorialStep step)
    {
        if (step.Values.TryRead(0, out int minFlag)) step.Branch(Lessons.TutorialFlag >= minFlag, elseField: 1);
    }

    public static void SaveForRun(TutorialStep step)
    {
        if (step.Values.Count != 2) return;
        Quests.RunNotes[step.Values[0]] = step.Values[1];
        step.Complete();
    }

    public static void CheckForRun(TutorialStep step) => CompareValue(step, Quests.RunNotes.GetValueOrDefault(step.Values[0], ""));

    static void CompareValue(TutorialStep step, string savedValue)
    {
        if (step.Values.Count == 3) step.Branch(savedValue != "" && savedValue == step.Values[1], elseField: 2);
    }

    /// <summary>Whether the player has been told something. Always true for players who skip guides.</summary>
    public static bool HasNote(string note) => QuestManager.ShouldSkipGuides || AccountNotes.Get(note) != "";

    public static void SaveForAccount(TutorialStep step)
    {
        if (step.Values.Count != 2) return;
        AccountNotes.Set(step.Values[0], step.Values[1]);
        step.Complete();
    }

    public static void CheckForAccount(TutorialStep step) => CompareValue(step, AccountNotes.Get(step.Values[0]));

    public static void DeleteForAccount(TutorialStep step)
    {
        AccountNotes.Delete(step.Values[0]);
        step.Complete();
    }

    /// <summary>Reminds the player of the lessons once, after a lost match.</summary>
    public static void RemindOnce(TutorialStep step)
    {
        bool shouldRemind = Lessons.EnableDefeatedGameTipNotification;
        Lessons.EnableDefeatedGameTipNotification = false;
        step.Branch(shouldRemind, elseField: 0);
    }
}
