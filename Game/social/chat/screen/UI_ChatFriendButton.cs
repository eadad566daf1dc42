namespace Plumefrolic;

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

    protected override void Show(ChatFriend shown)
    {
        friend = shown;
        Object.Name = $"Whisper{shown.Name}";
        m_vexaImage.Show(shown.Key, shown.Face);
        m_NameText.text = shown.Name;
        m_Presence.TextKey = HouseKey.IsHouse(shown.Key) ? "HOUSE_PLAYER" : shown.Plays ? "ON_A_ROUND" : shown.IsOnline ? "FRIEND_ACCESS_2"
            : Friends.GetFreind(shown.Key) is null ? "CHAT_MET" : "CHAT_AWAY";
        (m_ConnectStatus.Active, m_PlayStatus.Active) = (shown.IsOnline && !shown.Plays, shown.Plays);
        m_msgAlarmObject.Active = shown.Unread > 0;
        m_msgCount.text = $"{shown.Unread}";
        m_Chosen.Active = shown.IsChosen;
    }

    public void SetChatFriend() => Chat.UIChat?.SetCurrentFriend(friend.Key, friend.Name);
}
