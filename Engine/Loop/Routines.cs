using System.Collections;

namespace Engine;

/// <summary>All running routines, in the order in which they started.</summary>
static class Routines
{
    static readonly List<Routine> RunningRoutines = [];
    static readonly List<Routine> DueRoutines = [];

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
        if (!routine.Done) RunningRoutines.Add(routine);
        return routine;
    }

    static bool CanRun(Component owner) => !owner.Destroyed && owner.Object.ActiveInScene;

    public static void StopAll(Component owner)
    {
        for (int i = 0; i < RunningRoutines.Count; i++)
            if (ReferenceEquals(RunningRoutines[i].Owner, owner)) RunningRoutines[i].Stop();
    }

    public static void Resume(WaitPoint point)
    {
        // A routine that starts or begins to wait now has its turn at the next point, never twice in this one.
        for (int i = 0; i < RunningRoutines.Count; i++)
            if (RunningRoutines[i].IsDue(point)) DueRoutines.Add(RunningRoutines[i]);
        foreach (Routine routine in DueRoutines)
            if (!routine.Done) routine.Advance();
        DueRoutines.Clear();
        RunningRoutines.RemoveAll(static routine => routine.Done);
    }

    public static void Reset()
    {
        RunningRoutines.Clear();
        DueRoutines.Clear();
    }
}
