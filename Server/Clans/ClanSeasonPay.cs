namespace Plumefrolic.Server;

/// <summary>For which month a player has last had his part of his clan's place.</summary>
sealed class ClanSeasonPay
{
    public DateTime Month { get; set; }
}
