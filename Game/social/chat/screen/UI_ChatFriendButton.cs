namespace Plumefrolic;

/// <summary>A player in the list of whispers, with presence and unread messages.</summary>
public sealed class UI_ChatFriendButton : InfinityCell<ChatFriend>
{
    public UI_PlayerPicture m_vexaImage;
    public Q4Text m_NameText;
    public Q4Text m_Presence;
    public SceneObject m_ConnectStatus;
    public SceneObject m_PlayStatus;
    public SceneObject m_msgAlarmObject;
    public Q4Text m_msgCount;
    public SceneObject m_Chosen;

    ChatFriend friend;

    protected override void Show(ChatFriend entry)
    {
        friend = entry;
        Object.Name = $"Whisper{entry.Name}";
        m_vexaImage.Show(entry.Key, entry.Leader);
        m_NameText.text = entry.Name;
        m_Presence.TextKey = HouseKey.IsHouse(entry.Key) ? "HOUSE_PLAYER"
            : entry.IsPlaying ? "ON_A_ROUND"
            : entry.IsOnline ? "FRIEND_ACCESS_2"
            : Friends.GetFreind(entry.Key) is null ? "CHAT_MET" : "CHAT_AWAY";
        (m_ConnectStatus.Active, m_PlayStatus.Active) = (entry.IsOnline && !entry.IsPlaying, entry.IsPlaying);
        m_msgAlarmObject.Active = entry.Unread > 0;
        m_msgCount.text = $"{entry.Unread}";
        m_Chosen.Active = entry.IsChosen;
    }

    public void SetChatFriend() => Chat.UIChat?.SetCurrentFriend(friend.Key, friend.Name);
}
