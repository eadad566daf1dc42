namespace Plumefrolic;

/// <summary>Whether the player may let the golfer play alone in a kind of game.</summary>
public sealed class AutoSimulationModeControl
{
    [ExcelKey("MODE")] public eTOTAL_GAME_MODE Mode;
    [ExcelKey("CONTROL")] public bool Control;
}
