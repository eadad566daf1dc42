namespace Plumefrolic;

/// <summary>The characters of the deck take turns, one a hole.</summary>
public sealed class GameRuleSingleTagHole : GameRuleSingleTagShot
{
    protected override void OnNextShot(long vexaID, byte holeIndex, byte shotCount, bool isMulligan, bool isTagChange) =>
        base.OnNextShot(vexaID, holeIndex, 1, isMulligan, isTagChange);
}
