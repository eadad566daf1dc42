using System.Numerics;

namespace Engine;

/// <summary>Sets the light of the scene. Without a sun it is day, so that a model shown alone looks as it does outdoors.</summary>
public sealed class Sun : Component
{
    static readonly List<Sun> EnabledSuns = [];

    public Daylight Light { get; set; } = Daylight.Day;

    /// <summary>The current light: that of the newest sun, otherwise the landscape's own.</summary>
    public static Daylight Current => EnabledSuns.Count > 0 ? EnabledSuns[^1].Light : Landscape.Current?.Data?.Light ?? Daylight.Day;

    /// <summary>The darkness of shadows on characters and objects, from 0 to 1.</summary>
    public float ShadeOnThings { get; set; } = 1f;

    internal static float CurrentShadeOnThings => EnabledSuns.Count > 0 ? EnabledSuns[^1].ShadeOnThings : 1f;

    /// <summary>The direction of the light on characters' clothes and skin; null for the sun's.</summary>
    public Vector3? ToClothes { get; set; }

    public Vector3? ToSkin { get; set; }

    internal static (Vector3 ToClothes, Vector3 ToSkin) CurrentLightDirections
    {
        get
        {
            Vector3 toSun = Current.ToSun;
            return EnabledSuns.Count > 0 ? (EnabledSuns[^1].ToClothes ?? toSun, EnabledSuns[^1].ToSkin ?? toSun) : (toSun, toSun);
        }
    }

    public Vector3 ToSun => Light.ToSun;

    protected override void OnEnabled() => EnabledSuns.Add(this);

    protected override void OnDisabled() => EnabledSuns.Remove(this);
}
