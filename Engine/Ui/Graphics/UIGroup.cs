namespace Engine;

/// <summary>Fades a part of the screen as a whole, and decides whether touches reach it.</summary>
public sealed class UIGroup : Component
{
    float alpha = 1f;

    public float Alpha { get => alpha; set => alpha = Math.Clamp(value, 0f, 1f); }

    /// <summary>Without it, touches go through the whole group to what lies behind.</summary>
    public bool CatchesTouches { get; set; } = true;

    /// <summary>Without it, the group catches touches but its controls ignore them.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the settings of groups above don't apply to this one.</summary>
    public bool IgnoreParents { get; set; }
}
