namespace Plumefrolic;

/// <summary>Knows what an icon has to tell when it is held.</summary>
public sealed class UIMiniTooltipLauncher : Component
{
    /// <summary>The item that has more to tell than fits beside the icon; 0 for none.</summary>
    public int tableIndex;

    public eCADDIE_TYPE caddieType = eCADDIE_TYPE.MAX;

    [Optional] public Func<string>? tooltipUpdateText;
}
