namespace Engine;

/// <summary>Defines how a layout treats this object, overriding the object's own parts.</summary>
public sealed class LayoutElement : Component
{
    /// <summary>Whether the layout skips this object.</summary>
    public bool IgnoreLayout { get; set; }

    /// <summary>-1 leaves it to the object's parts.</summary>
    public float PreferredWidth { get; set; } = -1f;

    public float PreferredHeight { get; set; } = -1f;

    /// <summary>The share it takes of room that is left.</summary>
    public float FlexibleWidth { get; set; }

    public float FlexibleHeight { get; set; }
}
