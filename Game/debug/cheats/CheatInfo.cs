using System.Reflection;

namespace Q4;

/// <summary>A cheat that testers can run.</summary>
public sealed record CheatInfo(MethodInfo mInfo, CheatMenuAttribute mMenu)
{
    public IReadOnlyList<string> Parameters { get; } = [.. mInfo.GetParameters().Select(static parameter => parameter.Name!)];

    /// <summary>By which a script calls it.</summary>
    public string Call => $"{mInfo.DeclaringType!.FullName};{mInfo.Name}";

    /// <returns>Null, or what went wrong.</returns>
    public string? Run(IEnumerable<string> arguments)
    {
        try
        {
            mInfo.Invoke(null, [.. arguments]);
            return null;
        }
        catch (Exception fault) when (fault is TargetInvocationException or TargetParameterCountException)
        {
            return (fault.InnerException ?? fault).Message;
        }
    }
}
