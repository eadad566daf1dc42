using System.Collections;

namespace Engine;

/// <summary>All running routines, in the order in which they started.</summary>
static class Routines
{
    static readonly List<Routine> Running = [];
    static readonly List<Routine> Turn = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!CanRun(owner))
        {
            Log.Warn($"{owner} is hidden and can't start a routine.");
            routine.Stop();
            return routine;
        }
        routine.Advance();
        if (!CanRun(owner)) routine.Stop(); // its own first step hid the object
        if (!routine.Done) Running.Add(routine);
        return routine;
    }

    static bool CanRun(Component owner) => !owner.Destroyed && owner.Object.ActiveInScene;

    public static void StopAll(Component owner)
    {
        for (int i = 0; i < Running.Count; i++)
            if (ReferenceEquals(Running[i].Owner, owner)) Running[i].Stop();
    }

    public static void Resume(WaitPoint point)
    {
        // A routine that starts or begins to wait now has its turn at the next point, never twice in this one.
        for (int i = 0; i < Running.Count; i++)
            if (Running[i].IsDue(point)) Turn.Add(Running[i]);
        foreach (Routine routine in Turn)
            if (!routine.Done) routine.Advance();
        Turn.Clear();
        Running.RemoveAll(static routine => routine.Done);
    }

    public static void Reset()
    {
        Running.Clear();
        Turn.Clear();
    }
}
