namespace Plumefrolic;

/// <summary>Where players meet others whom they know: friends, the clan, and rooms for a round together.</summary>
public sealed class UILobbyModeCommunity : UIPopupBase
{
    public void OnClickFriend() => Windows.EnterMenu(eMENU_MODE.FRIEND);

    public void OnClickClan() => Windows.EnterMenu(eMENU_MODE.CLAN);

    public void OnClickFriendlymatchMenu() => Windows.EnterMenu(eMENU_MODE.FRIENDLYMATCH);

    public void OnClickMultiFriendlymatchMenu() => Windows.EnterMenu(eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM);
}
