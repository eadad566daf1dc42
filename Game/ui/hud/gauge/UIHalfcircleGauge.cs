namespace Plumefrolic;

/// <summary>A semicircular gauge. The cursor runs up both of its ends.</summary>
public sealed class UIHalfcircleGauge : UIBentGauge
{
    /// <summary>How far beyond the zones the cursor turns back, in percent.</summary>
    const float OverrunPercent = 38f;

    /// <summary>The height and the tilt in degrees of the cursor, for every 8 percent from the middle.</summary>
    static readonly float[] CURSOROFFSETY = [0f, 0f, 0f, 3f, 7f, 12f, 18f, 25f, 34f, 46f, 65f, 86f];
    static readonly float[] CURSORROTATEZ = [0f, 0f, 0f, 0f, 10f, 16f, 21f, 28f, 36f, 46f, 58f, 62f];

    protected override float CURVE_LEFT => 0.25f;

    protected override float CURVE_SIZE => 0.5f;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime) =>
        PlaceAroundMiddle(gaugehalftime, gaugeoffsettime, perfecthalftime, nicehalftime);

    public override void SetCursorPercent(float percent)
    {
        float cursorPercent = Math.Clamp(percent, -OverrunPercent, 100f + OverrunPercent), tableIndex = MathF.Abs(cursorPercent - 50f) / 8f;
        PlaceCursor(GetCursorX(cursorPercent), Interpolate(CURSOROFFSETY, tableIndex),
            MathF.CopySign(Interpolate(CURSORROTATEZ, tableIndex), cursorPercent - 50f));
    }
}
