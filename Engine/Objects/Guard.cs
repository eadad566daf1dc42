namespace Engine;

/// <summary>Keeps one faulty component from taking the whole game down: the fault is logged and the frame goes on.</summary>
static class Guard
{
    public static void Run(Component component, Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception fault)
        {
            Report(component, fault);
        }
    }

    public static void Report(object source, Exception fault)
    {
        if (Log.Strict) throw new InvalidOperationException($"{source}: {fault.Message}", fault);
        Log.Error($"{source}: {fault}");
    }
}
