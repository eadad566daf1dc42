namespace Plumefrolic.Server;

/// <summary>The last game between clans, and the last season of them, for which a player was paid.</summary>
sealed class WarPay
{
    public int Game { get; set; }

    /// <summary>From 1.</summary>
    public int Season { get; set; }
}
