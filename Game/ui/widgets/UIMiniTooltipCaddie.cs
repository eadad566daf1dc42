namespace Plumefrolic;

/// <summary>Introduces a caddie that the player can get.</summary>
public sealed class UIMiniTooltipCaddie : UIMiniTooltip
{
    public CaddieCard m_Card;
}
