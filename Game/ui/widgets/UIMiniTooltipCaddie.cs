namespace Plumefrolic;

/// <summary>Introduces a caddie to whoever may get it.</summary>
public sealed class UIMiniTooltipCaddie : UIMiniTooltip
{
    public CaddieCard m_Card;

    public static UIMiniTooltip? Open(CCaddie caddie, UIRect target) =>
        Open<UIMiniTooltipCaddie>("UI_Tooltip_CADDIE", target, bubble => bubble.m_Card.Show(caddie));
}
