namespace Engine;

/// <summary>Keeps one faulty component from taking the whole game down: the fault is logged and the frame goes on.</summary>
public static class Guard
{
    public static void Run(object source, Action hook) => Run(source, _ => hook());

    public static void Run<T>(T source, Action<T> hook) where T : notnull
    {
        try
        {
            hook(source);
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
