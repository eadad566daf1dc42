namespace Plumefrolic;

/// <summary>Lets the player take a friend's golfer along for a round.</summary>
public sealed class UI_SingleLeagueFriendCharacterPopup : UIPopupBase
{
    public InfinityScrollView m_ScrollView;
    public SceneObject m_NoFriend;
    public SceneObject m_Alone;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        FriendInfo[] friends = [.. Friends.GetFriendDic().Values];
        m_NoFriend.Active = friends.Length == 0;
        m_Alone.Active = League.Guest is not null;
        Friends.FriendCharacters.Clear(); // they may have grown, or another one leads
        m_ScrollView.Show(friends);
    }

    public void SelectFriendCharacter(FriendCharacter? guest)
    {
        League.Guest = guest;
        OnClose();
        Windows.CurrentMenuBase?.RefreshRender(includeInactive: false);
    }

    /// <summary>The player's own golfers play.</summary>
    public void OnClickAlone() => SelectFriendCharacter(null);

    public void OnClickClose() => OnClose();
}
