namespace Plumefrolic;

/// <summary>
/// Announces whose turn it is in a match. The previous banner disappears by itself. Golfers' texts use the same place, and the later one
/// replaces the other.
/// </summary>
public sealed class UIMatchTurn : UIGameBase
{
    public SceneObject mMyPlayerTurn;
    public SceneObject mOtherPlayerTurn;
    public Q4Text mTextMyPlayer;
    public Q4Text mTextOtherPlayer;

    protected override void OnCreated() => Hide();

    public void Show(bool isMyPlayer, string name)
    {
        Hide();
        Hud?.GetGameUI<UIGolferTalk>()?.IsActive = false;
        IsActive = true;
        (isMyPlayer ? mMyPlayerTurn : mOtherPlayerTurn).Active = true;
        (isMyPlayer ? mTextMyPlayer : mTextOtherPlayer).UpdateTextCallback = () => CTextData.GetTextFormat("MATCHPLAY_TEXT_036", name);
    }

    public void Hide() => mMyPlayerTurn.Active = mOtherPlayerTurn.Active = false;
}
