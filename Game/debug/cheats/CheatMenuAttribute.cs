namespace Q4;

/// <summary>Makes a static method a cheat. Its parameters must be texts.</summary>
/// <param name="title">Its place in the window: folders and its own name, with slashes between.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatMenuAttribute(string title) : Attribute
{
    public string mTitle { get; } = title;

    /// <summary>Stands in the fields until something is written there.</summary>
    public string Help { get; init; } = "";
}
