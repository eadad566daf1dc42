namespace Engine;

/// <summary>A scene that is being loaded. It is never ready before the next frame.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name, bool isOnTop) => (Name, OnTop) = (name, isOnTop);

    public string Name { get; }

    public bool OnTop { get; }

    public bool Done { get; internal set; }

    /// <summary>Why the scene could not be loaded, if so.</summary>
    public string? Error { get; internal set; }
}
