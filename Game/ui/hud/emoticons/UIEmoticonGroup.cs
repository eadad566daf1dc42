namespace Plumefrolic;

/// <summary>The communication in a round: the emoticon button, and the number of watchers.</summary>
public sealed class UIEmoticonGroup : UIGameBase
{
    public UIWatchingPlayer uiWatchingPlayer;
    public UIEmoticon uiEmoticon;

    public void SetUIWatchingPlayer(bool bValue) => uiWatchingPlayer.Object.Active = bValue;

    /// <summary>Watchers can't send emoticons.</summary>
    public void SetUIEmoticon(bool bValue) => uiEmoticon.Object.Active = bValue && !Room.IsObserverMode;
}
