namespace Plumefrolic;

/// <summary>Cards of a round in which everybody plays for their own score, the leader on top.</summary>
public abstract class UINameCardGroupRanked<T> : UINameCardGroup<T> where T : UI_NameCard
{
    protected override void OnChanged()
    {
        Room.SortRank();
        for (int rank = 0; rank < Room.RankList.Count; rank++)
        {
            if (CardOf(Room.RankList[rank].userVexaKey) is not { } card) continue;
            card.SetCurRank(rank + 1);
            card.Transform.MoveToFront();
        }
    }
}
