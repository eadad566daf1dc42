namespace Plumefrolic;

/// <summary>What power and the length of a putt mean on a stage, section by section.</summary>
public sealed class AutoSimulationFactorTable
{
    [ExcelKey("STAGE_ID")] public uint Stage_ID;

    /// <summary>How much wider than usual the shots of golfers stray.</summary>
    [ExcelKey("POW_SECTION")] public float[] pow_Section = [];

    /// <summary>How likely a putt is holed, the same for all golfers.</summary>
    [ExcelKey("PUT_SECTION")] public float[] Put_Section = [];
}
