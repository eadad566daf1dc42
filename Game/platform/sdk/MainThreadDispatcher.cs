using System.Collections;

namespace vexa;

/// <summary>Lets other threads run actions on the main thread, in the next frame and in the order in which they were added.</summary>
public sealed class MainThreadDispatcher : Component
{
    static readonly Queue<Action<MainThreadDispatcher>> _executionQueue = [];

    /// <summary>For work that takes several frames.</summary>
    public static void Enqueue(IEnumerator routine) => Add(dispatcher => dispatcher.StartRoutine(routine));

    public static void Enqueue(Action action) => Add(_ => action());

    /// <returns>A task that completes or fails with the action.</returns>
    public static Task EnqueueAsync(Action action)
    {
        var completion = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Enqueue(() =>
        {
            try
            {
                action();
                completion.SetResult();
            }
            catch (Exception exception)
            {
                completion.SetException(exception);
            }
        });
        return completion.Task;
    }

    static void Add(Action<MainThreadDispatcher> action)
    {
        lock (_executionQueue) _executionQueue.Enqueue(action);
    }

    protected override void OnFrame() => updateExecutionQueue();

    /// <summary>Drops the remaining actions, because their game has ended.</summary>
    protected override void OnDestroyed()
    {
        lock (_executionQueue) _executionQueue.Clear();
    }

    /// <summary>Also runs actions that are added in the meantime.</summary>
    void updateExecutionQueue()
    {
        lock (_executionQueue)
            while (_executionQueue.TryDequeue(out Action<MainThreadDispatcher>? action)) action(this);
    }
}
