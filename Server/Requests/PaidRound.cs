namespace Plumefrolic.Server;

/// <summary>The last round that was paid, with the answer that said so: a game that never got it asks again.</summary>
sealed class PaidRound
{
    public string Key { get; set; } = "";

    public byte[] Answer { get; set; } = [];

    /// <summary>What the Trick Yard has said about it; empty for other rounds.</summary>
    public byte[] Trick { get; set; } = [];
}
