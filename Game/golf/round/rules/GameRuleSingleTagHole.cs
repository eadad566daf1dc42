namespace Plumefrolic;

/// <summary>The characters of the deck take turns, one a hole.</summary>
public sealed class GameRuleSingleTagHole : GameRuleSingleTagShot
{
    protected override void OnNextShot(NextShot next) => base.OnNextShot(next with { ShotCount = 1 });
}
