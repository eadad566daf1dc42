namespace Engine;

/// <summary>Says how a layout treats this object, where its own parts say something else.</summary>
public sealed class LayoutElement : Component
{
    /// <summary>The layout acts as if the object weren't there.</summary>
    public bool IgnoreLayout { get; set; }

    /// <summary>-1 leaves it to the object's parts.</summary>
    public float PreferredWidth { get; set; } = -1f;

    public float PreferredHeight { get; set; } = -1f;

    /// <summary>The share it takes of room that is left.</summary>
    public float FlexibleWidth { get; set; }

    public float FlexibleHeight { get; set; }
}
