using System.Reflection;

namespace Q4;

/// <summary>A cheat that testers can run.</summary>
public sealed record CheatInfo(MethodInfo mInfo, CheatMenuAttribute mMenu)
{
    public IReadOnlyList<string> Parameters { get; } = [.. mInfo.GetParameters().Select(static parameter => parameter.Name!)];

    /// <summary>The call in a script.</summary>
    public string Call => $"{mInfo.DeclaringType!.FullName};{mInfo.Name}";

    /// <returns>Null, or the error.</returns>
    public string? Run(IEnumerable<string> arguments)
    {
        try
        {
            mInfo.Invoke(null, [.. arguments]);
            return null;
        }
        catch (Exception exception) when (exception is TargetInvocationException or TargetParameterCountException)
        {
            return (exception.InnerException ?? exception).Message;
        }
    }
}
