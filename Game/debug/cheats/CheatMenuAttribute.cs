namespace Q4;

/// <summary>Makes a static method a cheat. All its parameters must be strings.</summary>
/// <param name="title">The path in the window: folders and the cheat's name, separated by slashes.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatMenuAttribute(string title) : Attribute
{
    public string mTitle { get; } = title;

    /// <summary>The placeholder in the empty input fields.</summary>
    public string Help { get; init; } = "";
}
