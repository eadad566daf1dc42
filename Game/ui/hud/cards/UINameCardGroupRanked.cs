namespace Plumefrolic;

/// <summary>Cards of a round in which everybody plays for their own score, the leader on top.</summary>
public abstract class UINameCardGroupRanked<T> : UINameCardGroup<T> where T : UI_NameCard
{
    protected override void OnChanged()
    {
        Room.SortRank();
        var moving = new List<(T Card, float From)>();
        for (int rank = 0; rank < Room.RankList.Count; rank++)
        {
            if (CardOf(Room.RankList[rank].userVexaKey) is not { } card) continue;
            if (card.GetRank() > 0 && card.GetRank() != rank + 1) moving.Add((card, card.Rect.AnchoredPosition.Y));
            card.SetCurRank(rank + 1);
            card.Transform.MoveToFront();
        }
        if (moving.Count == 0) return;
        Layouts.Rebuild(CardRoot.Object);
        foreach ((T card, float from) in moving) card.GlideFrom(from);
    }
}
