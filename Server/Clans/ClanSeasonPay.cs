namespace Plumefrolic.Server;

/// <summary>The last month for which a player received a share of the clan's ranking reward.</summary>
sealed class ClanSeasonPay
{
    public DateTime Month { get; set; }
}
