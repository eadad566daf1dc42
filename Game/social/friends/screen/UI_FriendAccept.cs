namespace Plumefrolic;

/// <summary>The players who want to become friends.</summary>
public sealed class UI_FriendAccept : Component
{
    public InfinityScrollView m_FriendButtonParent;
    public SceneObject m_TextNoFriend;
    public Q4Text m_Title;
    public Q4Text m_TextTip;
    public Q4Button m_BtnReceiveAll;

    public void SetData(bool resetPosition)
    {
        FriendEntry[] applicants = [.. Friends.GetFriendRequestDic().Values.Select(static info => new FriendEntry(info))];
        m_FriendButtonParent.Show(applicants, resetPosition: resetPosition);
        m_TextNoFriend.Active = applicants.Length == 0;
        m_Title.text = CTextData.GetTextFormat("FRIEND_AT_THE_DOOR", applicants.Length);
        m_TextTip.text = CTextData.GetTextFormat("FRIEND_ROOM_LEFT", Math.Max(Friends.FriendMax - Friends.GetFriendCount(), 0));
        m_BtnReceiveAll.Interactable = applicants.Length > 0;
    }

    public void OnClickAcceptAll()
    {
        if (Friends.FriendMax < Friends.GetFriendCount() + Friends.GetFriendRequestDic().Count)
        {
            UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("FRIEND_LIMITED", Friends.FriendMax));
            return;
        }
        m_BtnReceiveAll.Interactable = false;
        Network.GAME_REQ_FRIEND_ACCEPT(all: true, 0).Await(ShowRemainingRequests, onRefused: () =>
        {
            if (this != null) SetData(resetPosition: false);
        });
    }

    /// <summary>Tells the player that the remaining ones have no room for another friend.</summary>
    void ShowRemainingRequests()
    {
        if (this == null) return;
        SetData(resetPosition: false);
        if (Friends.GetFriendRequestDic().Count > 0) UIWindowManager.Instance?.ShowInstancePopup("NERR_FRIEND_FULL_FRIEND");
    }
}
