namespace Plumefrolic;

/// <summary>The players whom the player has asked, and who haven't answered yet.</summary>
public sealed class UI_FriendInviteRequest : Component
{
    public InfinityScrollView m_FriendButtonParent;
    public SceneObject m_TextNoFriend;
    public Q4Text m_TextRequestCount;

    public void SetData(bool resetPosition)
    {
        FriendEntry[] requests = [.. Friends.GetFriendRequestAddDic().Values.Select(static info => new FriendEntry(info))];
        m_FriendButtonParent.Show(requests, resetPosition: resetPosition);
        m_TextNoFriend.Active = requests.Length == 0;
        m_TextRequestCount.text = CTextData.GetTextFormat("FRIEND_ASKED_COUNT", requests.Length, Friends.FriendRuleData.inviteMax);
    }
}
