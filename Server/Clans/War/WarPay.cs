namespace Plumefrolic.Server;

/// <summary>The last game between clans for which a player was paid.</summary>
sealed class WarPay
{
    public int Game { get; set; }
}
