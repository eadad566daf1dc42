namespace Plumefrolic;

/// <summary>Lets the player take a friend's golfer along for a round.</summary>
public sealed class UI_SingleLeagueFriendCharacterPopup : UIPopupBase
{
    public InfinityScrollView m_ScrollView;
    public SceneObject m_NoFriend;

    /// <summary>The choice of golfers that has led here, if one has.</summary>
    UI_PopupCharacterSelect? SelectPanel;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SelectPanel = metadata?.Get<UI_PopupCharacterSelect>("CharacterSelectPanel");
        Friends.FriendCharacters.Clear(); // they may have grown, or another one leads
        ShowFriends(resetPosition: true);
    }

    /// <summary>Friends who have gone meanwhile lend nobody.</summary>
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

    /// <summary>A friend's golfer that was chosen before stays at home.</summary>
    public void OnClickClose() => SelectFriendCharacter(null);
}
