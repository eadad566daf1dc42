namespace Plumefrolic;

/// <summary>How switch matches are played.</summary>
public sealed class SwitchMatchRule
{
    [ExcelKey("ID")] public uint id;

    /// <summary>The experience for a victory, without bonuses.</summary>
    [ExcelKey("WIN_EXP")] public int winEXP;

    /// <summary>Seconds for a stroke, and for the stroke after a turn that ran out.</summary>
    [ExcelKey("SHOT_TIME")] public int shotTime;
    [ExcelKey("PENALTY_TIME")] public ushort penaltyTime;

    /// <summary>The row with the limits for consumables.</summary>
    [ExcelKey("SPEND_LIMIT")] public byte spendItemLimitIndex;
}
