namespace Plumefrolic;

/// <summary>Half a circle, up whose ends the cursor climbs.</summary>
public sealed class UIHalfcircleGauge : UIBentGauge
{
    /// <summary>Where the cursor turns, in percent beyond the zones' ends.</summary>
    const float Beyond = 38f;

    /// <summary>How high the cursor stands, and how far it leans, in degrees, every 8 percent from the middle.</summary>
    static readonly float[] CURSOROFFSETY = [0f, 0f, 0f, 3f, 7f, 12f, 18f, 25f, 34f, 46f, 65f, 86f];
    static readonly float[] CURSORROTATEZ = [0f, 0f, 0f, 0f, 10f, 16f, 21f, 28f, 36f, 46f, 58f, 62f];

    protected override float CURVE_LEFT => 0.25f;

    protected override float CURVE_SIZE => 0.5f;

    public override void SetImpactTime(float gaugehalftime, float gaugeoffsettime, float perfecthalftime,
        float nicehalftime, float goodhalftime, float normalhalftime) =>
        PlaceAroundMiddle(gaugehalftime, gaugeoffsettime, perfecthalftime, nicehalftime);

    public override void SetCursorPercent(float percent)
    {
        float shown = Math.Clamp(percent, -Beyond, 100f + Beyond), entry = MathF.Abs(shown - 50f) / 8f;
        PutCursor(PlaceOf(shown), At(CURSOROFFSETY, entry), MathF.CopySign(At(CURSORROTATEZ, entry), shown - 50f));
    }
}
