namespace Plumefrolic;

/// <summary>How switch matches are played.</summary>
public sealed class SwitchMatchRule
{
    public byte spendItemLimitIndex;
}
