namespace Plumefrolic;

/// <summary>One player of a party. Once the own party is through with the hole, a touch watches an opponent.</summary>
public sealed class UINameCardSwitchPlayer : Component
{
    public SceneObject bgMyPlayer;

    /// <summary>A touch would watch this player now.</summary>
    public SceneObject m_CanWatch;
    public Q4Text teamNameText;
    public UIConnectionMarks m_sMarks;
    public UIEmoticonShow m_sEmoticon;

    /// <summary>Where it belongs, beside its ball.</summary>
    public float m_Place;

    bool isMyParty;

    public long Key { get; private set; }

    public int BallIndex => CPlayerManager.GetRoomPlayerByVexaID(Key)?.m_nShotBallIndex ?? -1;

    public void InitSlot(NetPlayer player, bool isMyParty)
    {
        (Key, this.isMyParty) = (player.userVexaKey, isMyParty);
        m_Place = Rect.AnchoredPosition.Y;
        m_sMarks.Init(player);
        teamNameText.text = player.ShownName;
        bgMyPlayer.Active = player == Room.m_tMyPlayer;
    }

    public void Refresh() =>
        m_CanWatch.Active = !isMyParty && Room.CurGameRule is GameRuleSwitchMatch rule && rule.IsWatchable(isMyParty: false, Key);

    public void OnTouchSwitch()
    {
        if (m_CanWatch.Active && Room.CurGameRule is GameRuleSwitchMatch rule) rule.ProcessObserve(isMyParty: false, Key);
    }
}
