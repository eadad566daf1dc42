namespace Engine;

/// <summary>Something that happens when a clip reaches a time.</summary>
[TemplateRecord]
public sealed class ClipMark
{
    public float Time;

    public UIEvent Reached = new();
}
