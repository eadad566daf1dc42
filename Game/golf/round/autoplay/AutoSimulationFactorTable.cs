namespace Plumefrolic;

/// <summary>The effects of power and of a putt's length on a stage, by section.</summary>
public sealed class AutoSimulationFactorTable
{
    [ExcelKey("STAGE_ID")] public uint Stage_ID;

    /// <summary>The factor by which shots stray, for each section of power.</summary>
    [ExcelKey("POW_SECTION")] public float[] pow_Section = [];

    /// <summary>The probability of holing a putt, for each section of length.</summary>
    [ExcelKey("PUT_SECTION")] public float[] Put_Section = [];
}
