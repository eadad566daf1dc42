using System.Numerics;

namespace Plumefrolic;

/// <summary>A building or a lawn of the campus.</summary>
public sealed class TeamActivityWorldPlace : Component
{
    /// <summary>The seconds in which the tint of a pressed place comes or goes.</summary>
    const float TintDuration = 0.1f;

    static readonly Color PressedTint = Color.FromBytes(200, 200, 200), LockedTint = Color.FromBytes(180, 180, 180);

    public eCAMPUS_PLACE m_Place;
    public Image m_Picture;

    /// <summary>Plays when the place is clicked.</summary>
    public ClipPlayer m_Hop;

    /// <summary>Where golfers enter and leave.</summary>
    public CampusCrossing m_Door;

    /// <summary>The height of the sign above the centre.</summary>
    public float m_SignHeight;

    public bool IsLock
    {
        get;
        set
        {
            field = value;
            m_Picture.Color = value ? LockedTint : Color.White;
        }
    }

    public bool IsPressed { private get; set; }

    float pressProgress;

    protected override void OnFrame()
    {
        if (pressProgress == (IsPressed ? 1f : 0f)) return;
        float change = Clock.RealDelta / TintDuration;
        pressProgress = Math.Clamp(pressProgress + (IsPressed ? change : -change), 0f, 1f);
        m_Picture.Tint = Color.Lerp(Color.White, PressedTint, pressProgress);
    }

    /// <summary>Whether the place is at this point. Transparent parts of its picture can't be clicked.</summary>
    /// <param name="pixel">In pixels from the upper left corner of the screen.</param>
    public bool Covers(Vector2 pixel)
    {
        if (!Campus.IsOpenContents(m_Place) || !Matrix3x2.Invert(UISpace.GetPixelTransform(m_Picture.Rect), out Matrix3x2 toLocal))
            return false;
        Area area = m_Picture.Rect.Bounds;
        Vector2 fraction = (Vector2.Transform(pixel, toLocal) - new Vector2(area.X, area.Y)) / m_Picture.Rect.Size;
        return m_Picture.Sprite?.Covers(fraction with { Y = 1f - fraction.Y }) == true;
    }
}
