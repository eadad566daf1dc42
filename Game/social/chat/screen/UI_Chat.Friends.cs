namespace Plumefrolic;

/// <content>Whispers: the conversations, and which of them are unread.</content>
public sealed partial class UI_Chat
{
    const int ShowTypeNewest = 1;

    /// <summary>Friends who have whispered come first, and then those who are online.</summary>
    public InfinityScrollView m_FriendList;
    public SceneObject m_FriendNoFriend;
    public Q4Text m_FriendName;
    public UI_PlayerPicture m_FriendFace;
    public SceneObject m_FriendNewMsgTabAlarm;
    public Q4Text m_FriendNewMsgTabNum;

    (long Key, string Name) friend;

    /// <summary>Whether the player has read the conversation with another player.</summary>
    public bool HasRead(long player) => CurrentChatMode == CHAT_CONTENT.FRIEND && friend.Key == player && !isOutdated;

    public void SetCurrentFriend(long friendVexaKey, string friendName)
    {
        Chat.LatestFriend = friend = (friendVexaKey, friendName);
        m_Tabs.Current = (int)CHAT_CONTENT.FRIEND;
        SetTab(m_Tabs.Current);
    }

    void ShowConversation()
    {
        m_FriendName.text = friend.Name ?? "";
        m_FriendFace.Object.Active = friend.Key != 0;
        if (friend.Key != 0)
        {
            m_FriendFace.Show(friend.Key, Chat.GetTeamLeader(friend.Key));
            UpdateFriendChat();
        }
    }

    /// <summary>Fetches new whispers. Only those that the player is looking at count as read.</summary>
    public void UpdateFriendChat()
    {
        if (CurrentChatMode == CHAT_CONTENT.FRIEND && friend.Key != 0)
            Web.GAME_REQ_CHAT_SHOW_WHISPER(friend.Key, beginTimestamp: 0, ShowTypeNewest, ChatRules.MaxStoredLines);
    }

    public void UpdateAllNewMsg()
    {
        int unreadCount = Chat.FriendNewMsgList.Where(unread => CurrentChatMode != CHAT_CONTENT.FRIEND
            || unread.friendVexaKey != friend.Key)
            .Sum(static unread => unread.msgCount);
        m_FriendNewMsgTabAlarm.Active = unreadCount > 0;
        m_FriendNewMsgTabNum.text = $"{unreadCount}";
        if (CurrentChatMode != CHAT_CONTENT.FRIEND) return;
        Dictionary<long, NewMsgInfo> unread = Chat.FriendNewMsgList.ToDictionary(static entry => entry.friendVexaKey,
            entry => entry.friendVexaKey == friend.Key ? default : entry);
        ChatFriend[] friends = [.. Friends.GetFriendDic().Keys.Union(unread.Keys).Union(Chat.FriendKeys)
            .Select(key =>
                new ChatFriend(key, Chat.GetPlayerName(key), Chat.GetTeamLeader(key), unread.GetValueOrDefault(key).msgCount,
                    key == friend.Key))
            .OrderByDescending(entry => unread.GetValueOrDefault(entry.Key).lastTimestamp)
            .ThenByDescending(static entry => entry.IsOnline).ThenBy(static entry => entry.Name)];
        m_FriendList.Show(friends, resetPosition: false);
        m_FriendNoFriend.Active = friends.Length == 0;
    }
}
