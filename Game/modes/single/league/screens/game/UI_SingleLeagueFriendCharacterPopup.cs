namespace Plumefrolic;

/// <summary>Lets the player take a friend's golfer along for a round.</summary>
public sealed class UI_SingleLeagueFriendCharacterPopup : UIPopupBase
{
    public InfinityScrollView m_ScrollView;
    public SceneObject m_NoFriend;

    /// <summary>The window for choosing golfers that opened this one, if any.</summary>
    UI_PopupCharacterSelect? SelectPanel;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SelectPanel = metadata?.Get<UI_PopupCharacterSelect>("CharacterSelectPanel");
        Friends.FriendCharacters.Clear(); // they may have changed since the last time
        ShowFriends(resetPosition: true);
    }

    /// <summary>Removes players who are no longer friends.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (m_ScrollView.MaxIndex + 1 != Friends.GetFriendCount()) ShowFriends(resetPosition: false);
    }

    void ShowFriends(bool resetPosition)
    {
        FriendInfo[] friends = [.. Friends.GetFriendDic().Values];
        m_NoFriend.Active = friends.Length == 0;
        m_ScrollView.Show(friends, resetPosition: resetPosition);
    }

    public void SelectFriendCharacter(FriendCharacter? guest)
    {
        League.Guest = guest;
        OnClose();
        SelectPanel?.OnFriendChosen();
        Windows.CurrentMenuBase?.RefreshRender(includeInactive: false);
    }

    /// <summary>Also cancels a friend's golfer chosen earlier.</summary>
    public void OnClickClose() => SelectFriendCharacter(null);
}
