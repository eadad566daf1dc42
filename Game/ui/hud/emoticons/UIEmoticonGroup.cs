namespace Plumefrolic;

/// <summary>What has to do with company in a round: the emoticons' button, and how many watch.</summary>
public sealed class UIEmoticonGroup : UIGameBase
{
    public UIWatchingPlayer uiWatchingPlayer;
    public UIEmoticon uiEmoticon;

    public void SetUIWatchingPlayer(bool bValue) => uiWatchingPlayer.Object.Active = bValue;

    /// <summary>Who only watches says nothing.</summary>
    public void SetUIEmoticon(bool bValue) => uiEmoticon.Object.Active = bValue && !Room.IsObserverMode;
}
