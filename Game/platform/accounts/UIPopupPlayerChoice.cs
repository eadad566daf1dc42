namespace Plumefrolic;

/// <summary>Asks who is playing: one of the players who have logged out here, or a new one.</summary>
public sealed class UIPopupPlayerChoice : UIPopupBase
{
    public const string OnChosenKey = "chosen";

    /// <summary>Contains the players; the first one is the template.</summary>
    public SceneObject m_Players;

    Action<PlatformAccount?> onChosen;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (EnableBackgroundClose, EnableBackButtonTouchClose) = (false, false);
        onChosen = metadata.Get<Action<PlatformAccount?>>(OnChosenKey, static _ => { });
        IReadOnlyList<PlatformAccount> players = PlatformAccount.LoadOtherAccounts();
        List<UIKnownPlayer> rows = UIUtil.ResizeChildren<UIKnownPlayer>(m_Players.Transform, players.Count);
        for (int i = 0; i < players.Count; i++) rows[i].Show(players[i], Choose);
    }

    void OnClickNewPlayer() => Choose(null);

    void Choose(PlatformAccount? account)
    {
        OnClose();
        onChosen(account);
    }
}
