namespace Engine;

/// <summary>Keeps one faulty component from taking the whole game down: the fault is logged and the frame goes on.</summary>
public static class Guard
{
    public static void Run(object source, Action action) => Run(source, _ => action());

    public static void Run<T>(T source, Action<T> action) where T : notnull
    {
        try
        {
            action(source);
        }
        catch (Exception exception)
        {
            Report(source, exception);
        }
    }

    public static void Report(object source, Exception exception)
    {
        if (Log.Strict) throw new InvalidOperationException($"{source}: {exception.Message}", exception);
        Log.Error($"{source}: {exception}");
    }
}
