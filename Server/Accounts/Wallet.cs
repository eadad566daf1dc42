namespace Plumefrolic.Server;

/// <summary>A player's money of every kind.</summary>
sealed class Wallet
{
    public Dictionary<eITEM_TYPE, int> Amounts { get; set; } = [];
}
