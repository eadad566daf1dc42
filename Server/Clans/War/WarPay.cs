namespace Plumefrolic.Server;

/// <summary>The last war and the last season for which a player was rewarded.</summary>
sealed class WarPay
{
    public int Game { get; set; }

    /// <summary>From 1.</summary>
    public int Season { get; set; }
}
