namespace Plumefrolic.Server;

/// <summary>The last round of clan missions for which a player was paid, so that changing the clan doesn't give a second reward.</summary>
sealed class ClanPay
{
    public int Period { get; set; }
}
