using System.Numerics;

namespace Engine;

/// <summary>The light of the scenes. Where none shines it is day, so that a model viewed alone looks as it does outdoors.</summary>
public sealed class Sun : Component
{
    static readonly List<Sun> Shining = [];

    public Daylight Light { get; set; } = Daylight.Day;

    /// <summary>The light that holds now.</summary>
    public static Daylight Current => Shining.Count > 0 ? Shining[^1].Light : Daylight.Day;

    public Vector3 ToSun => Light.ToSun;

    protected override void OnEnabled() => Shining.Add(this);

    protected override void OnDisabled() => Shining.Remove(this);
}
