namespace Plumefrolic;

/// <summary>The card of a player in an online round. Players who have finished the hole use the cards to watch others.</summary>
public sealed class UI_NameCardMulti : UI_NameCard
{
    public SceneObject mObserverIconObject;

    public override void SetCurPlayer(NetPlayer player)
    {
        base.SetCurPlayer(player);
        HighlightOwn(player);
    }

    protected override bool Refresh(NetPlayer player)
    {
        if (Golfer is { } golfer) mObserverIconObject.Active = golfer is { m_bMain: true, m_bMyPlayer: false };
        return base.Refresh(player);
    }

    /// <summary>
    /// While the player's own golfer is in view, its ball may still be moving towards the cup, or the golfer celebrates, so a touch doesn't
    /// switch to another player.
    /// </summary>
    public override void OnClick()
    {
        if (Room.IsReplayMode) return;
        bool isWatching = Room.IsObserverMode || CPlayerManager.MyPlayerInstance() is { m_bMain: false } ownGolfer && ownGolfer.IsHoleOut();
        if (!isWatching) ShowScores();
        else if (Room.CurGameRule is not GameRuleMultiStroke rule) return;
        else if (Player is null || Golfer is { } golfer && (golfer.m_bMain || GameRuleMultiStroke.HasFinishedHole(golfer)))
            ShowScores();
        else rule.GetObserver(PlayerKey, canShowingDisconnectedPlayer: false);
    }
}
