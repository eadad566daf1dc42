namespace Plumefrolic.Server;

/// <summary>The last paid stage, with the notice about its rewards, which is repeated if the game hasn't received it.</summary>
sealed class PaidStage
{
    public string Key { get; set; } = "";
    public bool IsFair { get; set; }
    public byte[] Notice { get; set; } = [];
}
