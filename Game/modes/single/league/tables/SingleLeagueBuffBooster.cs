namespace Plumefrolic;

/// <summary>A treat that makes the golfers better for one round of the league.</summary>
public sealed class SingleLeagueBuffBooster : AbilityData
{
    /// <summary>The server's number for the treat.</summary>
    [ExcelKey("ID")] public int Index;
    [ExcelKey("CHARGE_TYPE")] public eITEM_TYPE ChargeType;
    [ExcelKey("CHARGE_COUNT")] public uint ChargeCount;

    /// <summary>The stat that it raises.</summary>
    public eABILITY_TYPE AbilityType => Enum.TryParse($"{effect}", out eABILITY_TYPE stat) ? stat : eABILITY_TYPE.MAX;

    /// <summary>Chosen for the next round.</summary>
    public bool IsOn { get; private set; }

    /// <summary>
    /// Deducts the price from the displayed purse, or returns it. The server takes the price when the round begins, and then sends the
    /// actual balance.
    /// </summary>
    public void TurnSwitch(bool isOn)
    {
        if (IsOn == isOn) return;
        IsOn = isOn;
        uint owned = Account.GetMoneyByType(ChargeType, -1);
        Account.SetMoney(ChargeType, isOn ? owned - Math.Min(ChargeCount, owned) : owned + ChargeCount);
    }
}
