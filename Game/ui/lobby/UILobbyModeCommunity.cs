namespace Plumefrolic;

/// <summary>The modes with other players: friends, the clan, and rooms for a shared round.</summary>
public sealed class UILobbyModeCommunity : UIPopupBase
{
    public void OnClickFriend() => Windows.EnterMenu(eMENU_MODE.FRIEND);

    public void OnClickClan() => Windows.EnterMenu(eMENU_MODE.CLAN);

    public void OnClickFriendlymatchMenu() => Windows.EnterMenu(eMENU_MODE.FRIENDLYMATCH);

    public void OnClickMultiFriendlymatchMenu() => Windows.EnterMenu(eMENU_MODE.MULTI_FRIENDLYMATCH_ROOM);
}
