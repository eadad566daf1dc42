namespace Plumefrolic;

/// <summary>Cards of a round in which all players compete with one another, the leader on top.</summary>
public abstract class UINameCardGroupRanked<T> : UINameCardGroup<T> where T : UI_NameCard
{
    /// <summary>
    /// Folds the other players' cards, which hide a part of the course. Missing in online rounds, where the cards switch to the other
    /// players.
    /// </summary>
    [Optional] public SceneObject? m_Fold;
    [Optional] public SceneObject? m_FoldIcon;
    [Optional] public SceneObject? m_UnfoldIcon;

    bool isFolded;

    public override void Init()
    {
        base.Init();
        m_Fold?.Active = Players.Skip(1).Any();
    }

    public void Toggle()
    {
        isFolded = !isFolded;
        SoundManager.Instance?.PlayGameSE(isFolded ? "SE_UI_side_menu02" : "SE_UI_side_menu01", 1f);
        m_FoldIcon?.Active = !isFolded;
        m_UnfoldIcon?.Active = isFolded;
        foreach (NetPlayer player in Players)
            if (player != Room.m_tMyPlayer) FindCard(player.userVexaKey)?.Object.Active = !isFolded;
    }

    protected override void OnChanged()
    {
        Room.SortRank();
        var movedCards = new List<(T Card, float OldY)>();
        for (int rank = 0; rank < Room.RankList.Count; rank++)
        {
            if (FindCard(Room.RankList[rank].userVexaKey) is not { } card) continue;
            if (card.GetRank() > 0 && card.GetRank() != rank + 1) movedCards.Add((card, card.Rect.AnchoredPosition.Y));
            card.SetCurRank(rank + 1);
            card.Transform.MoveToFront();
        }
        if (movedCards.Count == 0) return;
        Layouts.Rebuild(CardRoot.Object);
        foreach ((T card, float oldY) in movedCards) card.GlideFrom(oldY);
    }
}
