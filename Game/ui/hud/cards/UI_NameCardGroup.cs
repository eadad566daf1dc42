namespace Plumefrolic;

/// <summary>The cards of a round in which everybody plays for their own score, the leader on top.</summary>
public sealed class UI_NameCardGroup : UINameCardGroupBase
{
    const float UPDATECHECKPERIOD = 1f;

    readonly Dictionary<long, UI_NameCard> mdicCard = [];
    float m_fUpdateTime;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (value) Refresh(force: false);
        }
    }

    public override void Init()
    {
        mdicCard.Clear();
        List<NetPlayer> players = Room.IsReplayMode ? [.. Room.Players.OfType<NetReplayPlayer>()] : [.. Room.Players];
        List<UI_NameCard> cards = UIUtil.ResizeChildren<UI_NameCard>(Transform, players.Count);
        for (int i = 0; i < players.Count; i++)
        {
            cards[i].SetCurPlayer(players[i]);
            mdicCard[players[i].userVexaKey] = cards[i];
        }
    }

    protected override void OnFrame()
    {
        m_fUpdateTime -= Clock.Delta;
        if (m_fUpdateTime < 0f) Refresh(force: false);
    }

    public override void Refresh(bool force)
    {
        if (!Object.ActiveInScene) return;
        m_fUpdateTime = UPDATECHECKPERIOD;
        bool changed = false;
        foreach (UI_NameCard card in mdicCard.Values) changed |= card.Refresh();
        if (!changed) return;
        Room.SortRank();
        for (int rank = 0; rank < Room.RankList.Count; rank++)
        {
            if (!mdicCard.TryGetValue(Room.RankList[rank].userVexaKey, out UI_NameCard? card)) continue;
            card.SetCurRank(rank + 1);
            card.Transform.MoveToFront();
        }
    }
}
