namespace Plumefrolic;

/// <summary>A treat that makes the golfers better for one round of the league.</summary>
public sealed class SingleLeagueBuffBooster : AbilityData
{
    /// <summary>By this the server knows it.</summary>
    [ExcelKey("ID")] public int Index;
    [ExcelKey("CHARGE_TYPE")] public eITEM_TYPE ChargeType;
    [ExcelKey("CHARGE_COUNT")] public uint ChargeCount;

    /// <summary>The stat that it raises.</summary>
    public eABILITY_TYPE AbilityType => Enum.TryParse($"{effect}", out eABILITY_TYPE stat) ? stat : eABILITY_TYPE.MAX;

    /// <summary>Chosen for the next round.</summary>
    public bool IsOn { get; private set; }

    public void TurnSwitch(bool on) => IsOn = on;
}
