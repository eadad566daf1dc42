namespace Plumefrolic.Tests;

/// <summary>A server with one player, whose team has a name.</summary>
public abstract class TeamTest : ServerTest
{
    private protected TestClient Player { get; private set; } = null!;

    private protected override async Task OnServerStarted() => Player = await AddPlayer(1, "Larks");
}
