namespace Plumefrolic;

/// <summary>Lists the friends who have reached the same stop.</summary>
public sealed class UIFriendListPopup : UIPopupBase
{
    public InfinityScrollView m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        IReadOnlyList<FriendInfo> friends = metadata?.Get<IReadOnlyList<FriendInfo>>("FriendList") ?? [];
        m_List.Show([.. friends.Select(static friend => new FriendEntry(friend))]);
    }
}
