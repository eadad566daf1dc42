namespace Plumefrolic;

/// <summary>A player of a party. Once the player's own party has finished the hole, a touch switches to watching an opponent.</summary>
public sealed class UINameCardSwitchPlayer : Component
{
    public SceneObject bgMyPlayer;

    /// <summary>Shown if a touch would switch to this player.</summary>
    public SceneObject m_CanWatch;
    public Q4Text teamNameText;
    public UIConnectionMarks m_sMarks;
    public UIEmoticonShow m_sEmoticon;

    /// <summary>The target position, next to the player's ball.</summary>
    public float m_Place;

    bool isMyParty;

    public long Key { get; private set; }

    public int BallIndex => CPlayerManager.GetRoomPlayerByVexaID(Key)?.m_nShotBallIndex ?? -1;

    public void InitSlot(NetPlayer player, bool isMyParty)
    {
        (Key, this.isMyParty) = (player.userVexaKey, isMyParty);
        m_Place = Rect.AnchoredPosition.Y;
        m_sMarks.Init(player);
        teamNameText.text = player.DisplayName;
        bgMyPlayer.Active = player == Room.m_tMyPlayer;
    }

    public void Refresh() =>
        m_CanWatch.Active = !isMyParty && Room.CurGameRule is GameRuleSwitchMatch rule && rule.IsWatchable(isMyParty: false, Key);

    public void OnTouchSwitch()
    {
        if (m_CanWatch.Active && Room.CurGameRule is GameRuleSwitchMatch rule) rule.ProcessObserve(isMyParty: false, Key);
    }
}
