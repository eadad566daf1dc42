namespace Plumefrolic.Server;

/// <summary>The last stage that was paid, with the notice that said so: a game that never got it is told again.</summary>
sealed class PaidStage
{
    public string Key { get; set; } = "";
    public bool IsFair { get; set; }
    public byte[] Notice { get; set; } = [];
}
