namespace Engine;

/// <summary>Many particles at one moment after the emitter's start.</summary>
[TemplateRecord]
public sealed class ParticleBurst
{
    public float Time;
    public int Count = 10;
}
