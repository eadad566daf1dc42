namespace Plumefrolic.Server;

/// <summary>The last round that was paid, with the answer that said so: a game that never got it asks again.</summary>
sealed class PaidRound
{
    public string Key { get; set; } = "";

    public byte[] Answer { get; set; } = [];
}
