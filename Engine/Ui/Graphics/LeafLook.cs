using System.Numerics;

namespace Engine;

/// <summary>
/// All that decides how a leaf is drawn, in pixels. Width and height are 0 where the picture is short and stretched in its middle.
/// </summary>
readonly record struct LeafLook(
    float Width, float Height, Vector2 Radius, bool FlatBottom, Color Face, Color? FaceBottom,
    float Lip, Color LipColor, float Line, Color LineColor, Color? Shine, float Shadow, float Scale)
{
    /// <summary>The parts of the face that keep their size: corners and the ends of the light line.</summary>
    public Borders FaceBorders
    {
        get
        {
            float corner = MathF.Ceiling(Math.Max(Radius.X, Radius.Y)) + 1f;
            return Shine is null ? new Borders(corner, corner, corner, corner)
                : new Borders(corner + MathF.Ceiling(4f * Scale), corner, Math.Max(corner, MathF.Ceiling(Radius.Y + 10f * Scale)), corner);
        }
    }

    /// <summary>How far lip and shadow reach over the face, on all sides alike.</summary>
    public float Reach => MathF.Ceiling(Lip + (Shadow > 0f ? Shadow * 2.5f + 2f * Scale : 0f));

    public Borders StandBorders
    {
        get
        {
            float corner = MathF.Ceiling(Math.Max(Radius.X, Radius.Y) + Lip + Shadow * 2f) + Reach + 1f;
            return new Borders(corner, corner, corner, corner);
        }
    }
}
