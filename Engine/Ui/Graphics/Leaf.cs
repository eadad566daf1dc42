using System.Numerics;

namespace Engine;

/// <summary>
/// The shape of all panels, plates, cards and buttons: a box with two large and two small corners, which may stand on a darker lip,
/// cast a shadow, carry a light line below its upper edge and sink when it is pressed.
/// </summary>
public sealed class Leaf : Graphic
{
    static readonly RasterCache<LeafLook> FaceRasters = new(LeafArt.DrawFace);
    static readonly RasterCache<LeafLook> StandRasters = new(LeafArt.DrawStand);

    public Leaf() => HitTarget = true;

    /// <summary>The radius of the top left and bottom right corners, and that of the other two.</summary>
    public Vector2 Radius { get; set; } = new(20f, 8f);

    /// <summary>Leaves the two lower corners square: for the upper part of a card.</summary>
    public bool FlatBottom { get; set; }

    public Color Face { get; set; } = Color.White;

    /// <summary>The colour towards which the face fades at its lower edge; null for a uniform colour.</summary>
    public Color? FaceBottom { get; set; }

    public float Lip { get; set; }

    public Color LipColor { get; set; } = Color.Black;

    /// <summary>The width of the line along the inner side of the edge.</summary>
    public float Line { get; set; }

    public Color LineColor { get; set; } = Color.White;

    /// <summary>The light line below the upper edge; null for none.</summary>
    public Color? Shine { get; set; }

    /// <summary>How soft the shadow is; 0 for none.</summary>
    public float Shadow { get; set; }

    public Color DisabledFace { get; set; } = Color.Parse("D9D6C8");

    public Color DisabledLip { get; set; } = Color.Parse("BDB9A8");

    /// <summary>Shows the greys of something that can't be used now.</summary>
    public bool Disabled { get; set; }

    /// <summary>How far the face is pressed towards its lip, together with everything on it.</summary>
    [RuntimeOnly] public float PressDepth { get; set; }

    /// <summary>The lip is part of what one sees, and so of what one can press.</summary>
    public override bool CatchesTouch(Vector2 point) =>
        base.CatchesTouch(point) || Lip > 0f && base.CatchesTouch(point + new Vector2(0f, Lip));

    internal override void Draw(UIPainter painter)
    {
        PixelFrame frame = GetPixelFrame(painter);
        if (frame.Width < 1f || frame.Height < 1f) return;
        LeafLook look = CreateLook(frame);
        Rgba color = painter.PackColor(Color * Tint);
        if (look.Lip > 0f || look.Shadow > 0f)
        {
            Borders standBorders = look.StandBorders;
            if (StandRasters.Get(look with { Line = 0f, Shine = null, Face = default, FaceBottom = null }) is { } standRaster)
                painter.DrawSliced(frame, standRaster, standBorders, look.Reach, color, skipMiddle: Face.A * Color.A * painter.Alpha >= 1f);
        }
        if (PressDepth != 0f) frame = frame with { Corner = frame.Corner + frame.Down * MathF.Round(PressDepth * frame.Scale) };
        if (FaceRasters.Get(look with { Lip = 0f, Shadow = 0f, LipColor = default }) is { } face)
            painter.DrawSliced(frame, face, look.FaceBorders, 0f, color);
    }

    internal PixelFrame GetMask(UIPainter painter, out Raster? raster)
    {
        PixelFrame frame = GetPixelFrame(painter);
        var look = new LeafLook(frame.Width, frame.Height, Radius * frame.Scale, FlatBottom, Face: Color.White, FaceBottom: null,
            Lip: 0f, LipColor: default, Line: 0f, LineColor: default, Shine: null, Shadow: 0f, frame.Scale);
        raster = FaceRasters.Get(look);
        return frame;
    }

    LeafLook CreateLook(in PixelFrame frame)
    {
        float scale = frame.Scale;
        var look = new LeafLook(0f, 0f, Radius * scale, FlatBottom,
            Disabled ? DisabledFace : Face, Disabled ? null : FaceBottom, Lip * scale,
            Disabled ? DisabledLip : LipColor, Line * scale, LineColor, Disabled ? null : Shine, Shadow * scale, scale);
        (Borders face, Borders stand) = (look.FaceBorders, look.StandBorders);
        float reach = 2f * look.Reach;
        bool isNarrow = frame.Width < face.Width || frame.Width + reach < stand.Width;
        bool isLow = frame.Height < face.Height || frame.Height + reach < stand.Height;
        return look with { Width = isNarrow ? frame.Width : 0f, Height = isLow || look.FaceBottom is not null ? frame.Height : 0f };
    }
}
