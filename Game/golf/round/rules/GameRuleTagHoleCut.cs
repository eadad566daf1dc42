namespace Plumefrolic;

/// <summary>The pass mark for a deck whose characters take turns, one a hole.</summary>
public sealed class GameRuleTagHoleCut(eSCORE checkScore) : GameRuleHoleCut(checkScore)
{
    protected override void OnInitScenePlayer(byte holeIndex)
    {
        base.OnInitScenePlayer(holeIndex);
        if (ViewedPlayer is not { } viewed) return;
        viewed.NextTurn(holeIndex);
        GetOrCreateGolfer(viewed);
        CPlayerManager.SetActive(viewed.userVexaKey, viewed.CharType, true, viewed.IsFriendChar());
    }
}
