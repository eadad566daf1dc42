using System.Collections;

namespace Engine;

/// <summary>
/// An enumerator that the loop continues frame by frame. It may yield null (next frame), a <see cref="Wait"/>, another routine,
/// or an enumerator that runs as part of it.
/// </summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = new();
    Wait? wait;
    Routine? awaited;
    bool isAdvancing;

    internal Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    internal Component Owner { get; }

    public bool Done { get; private set; }

    /// <summary>Code that stops its own routine still runs to the next wait, and no further.</summary>
    public void Stop()
    {
        Done = true;
        if (!isAdvancing) DisposeSteps();
    }

    void DisposeSteps()
    {
        while (steps.TryPop(out IEnumerator? step)) (step as IDisposable)?.Dispose();
    }

    internal bool IsDue(WaitPoint point)
    {
        if (Done) return false;
        if ((wait?.Point ?? WaitPoint.Frame) != point) return false;
        if (awaited is { Done: false }) return false;
        try
        {
            return wait is null || wait.IsOver;
        }
        catch (Exception exception)
        {
            Fail(exception);
            return false;
        }
    }

    /// <summary>Runs to the next wait.</summary>
    internal void Advance()
    {
        (wait, awaited, isAdvancing) = (null, null, true);
        try
        {
            while (!Done && steps.TryPeek(out IEnumerator? step))
            {
                if (!step.MoveNext())
                {
                    if (Done) return;
                    steps.Pop();
                    (step as IDisposable)?.Dispose();
                    continue;
                }
                switch (step.Current)
                {
                    case Routine other:
                        if (other.Done) continue;
                        awaited = other;
                        return;
                    case IEnumerator inner:
                        steps.Push(inner);
                        continue;
                    case Wait next:
                        wait = next;
                        next.Begin();
                        return;
                    default:
                        return;
                }
            }
            Done = true;
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
        finally
        {
            isAdvancing = false;
            if (Done) DisposeSteps();
        }
    }

    void Fail(Exception exception)
    {
        Stop();
        Guard.Report(Owner, exception);
    }
}
