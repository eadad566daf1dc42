namespace Plumefrolic;

/// <content>What is seen of a match between the own turns, and what is said of a stroke that may decide a hole.</content>
public sealed partial class GameRuleMatch
{
    /// <summary>The view goes where there is something to see, until the server says whose turn it is.</summary>
    public override void OnOwnBallSeen(CPlayer golfer, bool isOrdered)
    {
        if (!isOrdered && FindNextToWatch(golfer) is { } next) OnlineHost.PushWatch(next, CPlayer.Now);
    }

    static CPlayer? FindNextToWatch(CPlayer own)
    {
        if (CPlayerManager.GetOtherRoomPlayer() is not { } other) return null;
        (int mine, int theirs) = (own.GetHoleShotCount(), other.GetHoleShotCount());
        if (IsPlayOff) return mine == 1 || other.PlayerState == PLAYERSTATE.PS_SHOT ? other : own;
        return (own.IsHoleOut(), other.IsHoleOut()) switch
        {
            (true, true) => other,
            (true, false) => mine < theirs || other.PlayerState is PLAYERSTATE.PS_REPLAYSWING or PLAYERSTATE.PS_SHOT ? other : null,
            (false, true) => mine > theirs ? other : null,
            _ => null,
        };
    }

    /// <summary>The golfer aims at a ball that may win or halve the hole: that is worth a word.</summary>
    public static void TellWhatIsAtStake(CPlayer golfer)
    {
        (bool own, bool putt) = (golfer.m_bMyPlayer || golfer.IsObserved, golfer.m_eBallTerrainType == eTERRAIN_TYPE.GREEN);
        string? key = Room.IsConcedeShot(CTerrain.Instance.GetHoleIndex(), golfer.mVexaID) switch
        {
            eCONCEDE.HALVE when IsPlayOff => null, // it isn't over then
            eCONCEDE.HALVE when own => putt ? "MATCHPLAY_TEXT_032" : "MATCHPLAY_TEXT_005",
            eCONCEDE.HALVE => putt ? "MATCHPLAY_TEXT_030" : "MATCHPLAY_TEXT_003",
            eCONCEDE.WIN when own => putt ? "MATCHPLAY_TEXT_031" : "MATCHPLAY_TEXT_004",
            eCONCEDE.WIN => putt ? "MATCHPLAY_TEXT_029" : "MATCHPLAY_TEXT_002",
            _ => null,
        };
        if (key is not null) UIWindowManager.Instance?.ShowInstancePopup(key);
    }
}
