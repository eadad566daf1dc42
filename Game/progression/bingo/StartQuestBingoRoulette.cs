namespace Q4;

/// <summary>The squares that a spin of the wheel opens.</summary>
public sealed class StartQuestBingoRoulette
{
    [ExcelKey("STAGE")] public int stage;
    [ExcelKey("ROULETTE_COUNT")] public int roulette;
    [ExcelKey("MISSION_ID")] public int[] missions = [];
}
