using System.Collections;

namespace vexa;

/// <summary>The way to the main thread for all others: what they hand in runs in the next frame, in its order.</summary>
public sealed class MainThreadDispatcher : Component
{
    static readonly Queue<Action<MainThreadDispatcher>> _executionQueue = [];

    /// <summary>For what takes several frames.</summary>
    public static void Enqueue(IEnumerator routine) => Add(host => host.StartRoutine(routine));

    public static void Enqueue(Action action) => Add(_ => action());

    /// <returns>Ends with the action, and fails as it does.</returns>
    public static Task EnqueueAsync(Action action)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Enqueue(() =>
        {
            try
            {
                action();
                done.SetResult();
            }
            catch (Exception fault)
            {
                done.SetException(fault);
            }
        });
        return done.Task;
    }

    static void Add(Action<MainThreadDispatcher> step)
    {
        lock (_executionQueue) _executionQueue.Enqueue(step);
    }

    protected override void OnFrame() => updateExecutionQueue();

    /// <summary>What is still to run belongs to a game that has ended.</summary>
    protected override void OnDestroyed()
    {
        lock (_executionQueue) _executionQueue.Clear();
    }

    /// <summary>What is handed in meanwhile runs, too.</summary>
    void updateExecutionQueue()
    {
        lock (_executionQueue)
            while (_executionQueue.TryDequeue(out Action<MainThreadDispatcher>? step)) step(this);
    }
}
