namespace Plumefrolic;

/// <summary>Introduces a caddie to a player who may get it.</summary>
public sealed class UIMiniTooltipCaddie : UIMiniTooltip
{
    public CaddieCard m_Card;
}
