namespace Plumefrolic.Server;

/// <summary>For which round of clan missions a player was paid last. Nobody is paid twice by changing his clan.</summary>
sealed class ClanPay
{
    public int Period { get; set; }
}
