using System.Numerics;

namespace Engine;

/// <summary>Changes the light of the scenes. Without any it is day, so that a model viewed alone looks as it does outdoors.</summary>
public sealed class Sun : Component
{
    static readonly List<Sun> Shining = [];

    public Daylight Light { get; set; } = Daylight.Day;

    /// <summary>The light that holds now: that of the newest sun, else that which the landscape was made for.</summary>
    public static Daylight Current => Shining.Count > 0 ? Shining[^1].Light : Landscape.Current?.Data?.Light ?? Daylight.Day;

    /// <summary>How dark the shadows are that fall on characters and things, from 0 to 1.</summary>
    public float ShadeOnThings { get; set; } = 1f;

    internal static float CurrentShadeOnThings => Shining.Count > 0 ? Shining[^1].ShadeOnThings : 1f;

    /// <summary>From where characters are lit, if not from the sun: their clothes, and their skin.</summary>
    public Vector3? ToClothes { get; set; }

    public Vector3? ToSkin { get; set; }

    internal static (Vector3 ToClothes, Vector3 ToSkin) CurrentLamps
    {
        get
        {
            Vector3 toSun = Current.ToSun;
            return Shining.Count > 0 ? (Shining[^1].ToClothes ?? toSun, Shining[^1].ToSkin ?? toSun) : (toSun, toSun);
        }
    }

    public Vector3 ToSun => Light.ToSun;

    protected override void OnEnabled() => Shining.Add(this);

    protected override void OnDisabled() => Shining.Remove(this);
}
