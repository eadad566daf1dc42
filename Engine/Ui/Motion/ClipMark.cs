namespace Engine;

/// <summary>Calls its event when a clip reaches a certain time.</summary>
[TemplateRecord]
public sealed class ClipMark
{
    public float Time;

    public UIEvent Reached = new();
}
