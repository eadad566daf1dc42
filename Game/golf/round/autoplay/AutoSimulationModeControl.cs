namespace Plumefrolic;

/// <summary>A game mode, and whether the player can use automatic play in it.</summary>
public sealed class AutoSimulationModeControl
{
    [ExcelKey("MODE")] public eTOTAL_GAME_MODE Mode;
    [ExcelKey("CONTROL")] public bool Control;
}
