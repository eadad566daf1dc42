/*
 * Keeps a card for each player, found by userVexaKey, and polls the cards for changes. Init fills
 * the dictionary, so before it lookups give null and Refresh has no cards to update. Refresh runs
 * on activation, on a direct call or when OnFrame has counted the timer below zero; if a card
 * reports a change, OnChanged lets a subclass react, for example by sorting.
 */
namespace Plumefrolic;

/// <summary>Cards of one kind, which are copies of the first. They update once a second.</summary>
public abstract class UINameCardGroup<T> : UINameCardGroupBase where T : UI_NameCardBase
{
    const float UPDATECHECKPERIOD = 1f;

    readonly Dictionary<long, T> cards = [];
    float m_fUpdateTime;

    /// <summary>The parent of all cards.</summary>
    protected virtual Transform CardRoot => Transform;

    protected virtual IEnumerable<NetPlayer> Players => Room.Players.Where(static player => !player.IsObserverPlayer);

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
        cards.Clear();
        List<NetPlayer> players = [.. Players];
        List<T> newCards = UIUtil.ResizeChildren<T>(CardRoot, players.Count);
        for (int i = 0; i < players.Count; i++)
        {
            newCards[i].SetCurPlayer(players[i]);
            cards[players[i].userVexaKey] = newCards[i];
        }
    }

    /// <summary>Hides the emoticons of the last hole.</summary>
    public override void OnInitHole(byte holeIndex)
    {
        foreach (T card in cards.Values) card.m_sEmoticon?.HideEmotion();
    }

    public override void SetEmoticon(long player, int index)
    {
        if (!EmoticonDefine.IsBlocked) FindCard(player)?.m_sEmoticon?.ShowEmoticon(player, index);
    }

    protected override void OnFrame()
    {
        m_fUpdateTime -= Clock.Delta;
        if (m_fUpdateTime < 0f) Refresh(force: false);
    }

    public override void Refresh(bool force)
    {
        // Returning before the timer is reset makes a hidden group refresh on its first frame
        // after it reappears, if its time has run out.
        if (!Object.ActiveInScene) return;
        m_fUpdateTime = UPDATECHECKPERIOD;
        bool hasChanged = false;
        // Unlike ||, |= still calls Refresh on the remaining cards once one has changed.
        foreach (T card in cards.Values) hasChanged |= card.Refresh();
        if (hasChanged) OnChanged();
    }

    /// <summary>Called when a card has changed.</summary>
    protected virtual void OnChanged() { }

    protected T? FindCard(long key) => cards.GetValueOrDefault(key);

    public override UIConnectionMarks? FindConnectionMarks(long key) => FindCard(key)?.m_sMarks;
}
