namespace Plumefrolic;

/// <summary>The card of somebody who plays along online. Who is through with the hole watches others by their cards.</summary>
public sealed class UI_NameCardMulti : UI_NameCard
{
    public SceneObject mObserverIconObject;

    public override void SetCurPlayer(NetPlayer player)
    {
        base.SetCurPlayer(player);
        MarkOwn(player);
    }

    protected override bool Refresh(NetPlayer player)
    {
        if (Golfer is { } golfer) mObserverIconObject.Active = golfer is { m_bMain: true, m_bMyPlayer: false };
        return base.Refresh(player);
    }

    /// <summary>
    /// As long as the own golfer has the view, its ball may still be on the way into the cup, or the golfer rejoices over it.
    /// </summary>
    public override void OnClick()
    {
        if (Room.IsReplayMode) return;
        bool watches = Room.IsObserverMode || CPlayerManager.MyPlayerInstance() is { m_bMain: false } own && own.IsHoleOut();
        if (!watches) ShowScores();
        else if (Room.CurGameRule is not GameRuleMultiStroke rule) return;
        else if (Participant is null || Golfer is { } golfer && (golfer.m_bMain || GameRuleMultiStroke.IsThrough(golfer))) ShowScores();
        else rule.GetObserver(HubID, canShowingDisconnectedPlayer: false);
    }
}
