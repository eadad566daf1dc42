namespace Plumefrolic;

/// <summary>The characters of the deck take turns, one a hole.</summary>
public sealed class GameRuleSingleTagHole : GameRuleSingleTagShot
{
    protected override void OnInitScenePlayer(byte holeIndex)
    {
        base.OnInitScenePlayer(holeIndex);
        if (holeIndex != 1 && Viewed is { } viewed) GolferOf(viewed)?.PlayDirectingAnimation(PLAYERANIMATION.PA_APPEAR, crossFade: true);
    }

    protected override void OnNextShot(long vexaID, byte holeIndex, byte shotCount, bool isMulligan, bool isTagChange) =>
        base.OnNextShot(vexaID, holeIndex, 1, isMulligan, isTagChange);
}
