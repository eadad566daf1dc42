namespace Plumefrolic;

/// <content>What the player sees between turns of a match, and the message before a stroke that may decide a hole.</content>
public sealed partial class GameRuleMatch
{
    /// <summary>Moves the camera to a golfer worth watching until the server announces the next turn.</summary>
    public override void OnOwnShotShown(CPlayer golfer, bool isOrdered)
    {
        if (!isOrdered && FindNextToWatch(golfer) is { } next) OnlineHost.MoveViewTo(next, CPlayer.Now);
    }

    static CPlayer? FindNextToWatch(CPlayer ownGolfer)
    {
        if (CPlayerManager.GetOtherRoomPlayer() is not { } other) return null;
        (int mine, int theirs) = (ownGolfer.GetHoleShotCount(), other.GetHoleShotCount());
        if (IsPlayOff) return mine == 1 || other.PlayerState == PLAYERSTATE.PS_SHOT ? other : ownGolfer;
        return (ownGolfer.IsHoleOut(), other.IsHoleOut()) switch
        {
            (true, true) => other,
            (true, false) => mine < theirs || other.PlayerState is PLAYERSTATE.PS_REPLAYSWING or PLAYERSTATE.PS_SHOT ? other : null,
            (false, true) => mine > theirs ? other : null,
            _ => null,
        };
    }

    /// <summary>Shows a message if the coming stroke may win or halve the hole.</summary>
    public static void AnnounceStakes(CPlayer golfer)
    {
        (bool isOwn, bool isPutt) = (golfer.m_bMyPlayer || golfer.IsObserved, golfer.m_eBallTerrainType == eTERRAIN_TYPE.GREEN);
        string? key = Room.IsConcedeShot(Terrain.GetHoleIndex(), golfer.mVexaID) switch
        {
            eCONCEDE.HALVE when IsPlayOff => null, // the play-off isn't over then
            eCONCEDE.HALVE when isOwn => isPutt ? "MATCHPLAY_TEXT_032" : "MATCHPLAY_TEXT_005",
            eCONCEDE.HALVE => isPutt ? "MATCHPLAY_TEXT_030" : "MATCHPLAY_TEXT_003",
            eCONCEDE.WIN when isOwn => isPutt ? "MATCHPLAY_TEXT_031" : "MATCHPLAY_TEXT_004",
            eCONCEDE.WIN => isPutt ? "MATCHPLAY_TEXT_029" : "MATCHPLAY_TEXT_002",
            _ => null,
        };
        if (key is not null) UIWindowManager.Instance?.ShowInstancePopup(key);
    }
}
