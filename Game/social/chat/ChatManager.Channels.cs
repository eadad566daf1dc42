namespace Plumefrolic;

/// <content>
/// Channel numbers as players see them, and the server's group numbers. Each language has its own range, and one range is for everybody.
/// </content>
public sealed partial class ChatManager
{
    const int GroupsPerLanguage = 10000, LastLocal = 999, FirstGlobal = 1000, LastGlobal = 1999;

    static string FontKey => $"ChatFont_{Login.playerID}";

    static string GlobalKey => $"ChatGlobal_{Login.playerID}";

    public bool BigFont { get => Settings.Current.GetInt(FontKey) != 0; set => SaveOption(FontKey, value); }

    /// <summary>Whether the player uses the channels for all languages.</summary>
    public bool GlobalChannel { get => Settings.Current.GetInt(GlobalKey) != 0; set => SaveOption(GlobalKey, value); }

    static void SaveOption(string key, bool value)
    {
        Settings.Current.Set(key, value ? 1 : 0);
        Settings.Current.Save();
    }

    public static int ChannelLanguageWeight() => GroupsPerLanguage * SystemLanguage.Tag.Split('-')[0] switch
    {
        "ko" => 1,
        "ja" => 2,
        "zh" => 3,
        "th" => 5,
        "id" => 6,
        _ => 4,
    };

    public int GetInitChannelNumber() => GlobalChannel ? 1 : ChannelLanguageWeight() + 1;

    public static int GetDisplayChannelNumber(int groupNum) =>
        groupNum < GroupsPerLanguage ? groupNum + FirstGlobal - 1 : groupNum % GroupsPerLanguage;

    /// <summary>Whether a group is one of the kind that the player has chosen.</summary>
    public bool IsInChosenRange(int groupNum) => GlobalChannel ? groupNum is >= 1 and <= LastGlobal - FirstGlobal + 1
        : groupNum - ChannelLanguageWeight() is >= 1 and <= LastLocal;

    /// <summary>Moves the player from a channel of the other kind to the first one of the chosen kind.</summary>
    public void LeaveMismatchedChannel()
    {
        if (Q4Messenger.Instance.IsOnline && !IsInChosenRange(Q4Messenger.Instance.ChattingGroupNum))
            ChannelChange(GlobalChannel ? FirstGlobal : 1);
    }

    /// <param name="channelNum">The number as the player sees it.</param>
    public void ChannelChange(int channelNum)
    {
        (int first, int last) = GlobalChannel ? (FirstGlobal, LastGlobal) : (1, LastLocal);
        if (channelNum < first || channelNum > last)
            UIWindowManager.Instance?.ShowInstancePopup(GlobalChannel ? "CHAT_CHANNEL2" : "CHAT_CHANNEL1");
        else if (!Q4Messenger.Instance.TryEnsureOnline()) UIWindowManager.Instance?.ShowInstancePopup("CHAT_INSTANT_MSG01");
        else
        {
            SuspendInvitations();
            Q4Messenger.Instance.SendChangeGroup(channelNum + (GlobalChannel ? 1 - FirstGlobal : ChannelLanguageWeight()));
        }
    }

    /// <summary>Called when the player has joined a channel, or couldn't join it.</summary>
    public void ChannelChangeResult(bool success, int groupNum)
    {
        int number = GetDisplayChannelNumber(groupNum);
        if (success)
        {
            AddMessage(ChatMessage.CreateForChannel(number), CHAT_CONTENT.CHANNEL, friend: 0, isLogLoad: true);
            UIChat?.OnNewMessage(CHAT_CONTENT.CHANNEL, friend: 0);
        }
        else UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("CHAT_INSTANT_MSG03", number));
        UIChat?.ShowChannel();
    }
}
