using static Plumefrolic.eCHAT_OWNER;

namespace Plumefrolic;

/// <summary>A row of the chat. Each kind of message has a template with the parts that it needs.</summary>
public sealed class UI_ChatMessage : InfinityCell<ChatMessage>
{
    const int SMALL_FONT = 20, BIG_FONT = 25;

    /// <summary>The font sizes of names and notices while messages have their normal size. They are scaled together.</summary>
    const float NameSize = 14f, NoticeSize = 15f;

    /// <summary>The horizontal and vertical space around the text in its bubble, and the space between two rows.</summary>
    const float HorizontalPadding = 32f, VerticalPadding = 16f, RowGap = 8f;

    /// <summary>The picture of an invitation that names no stage.</summary>
    const string DefaultCourse = "C01";

    const float MaxTextWidth = 400f, NameHeight = 22f, EmoticonSize = 110f, InvitationHeight = 122f, DateHeight = 38f, NoticeHeight = 48f;

    static readonly Dictionary<CHAT_CONTENT, (Color Bubble, Color Text)> Colours = new()
    {
        [CHAT_CONTENT.CHANNEL] = (Color.Parse("#BFE0E6"), Color.Parse("#335467")),
        [CHAT_CONTENT.FRIEND] = (Color.Parse("#EBC2F1"), Color.Parse("#543267")),
        [CHAT_CONTENT.CLAN] = (Color.Parse("#CBE1AE"), Color.Parse("#223527")),
    };

    static readonly (Color Bubble, Color Text) OwnColours = (Color.Parse("#F3F4D1"), Color.Parse("#533923"));

    [Optional] public UI_PlayerPicture? m_Face;
    [Optional] public Q4Text? Text_NickName;
    [Optional] public Leaf? m_Bubble;
    [Optional] public Q4Text? m_Time;
    [Optional] public Image? m_Emoticon;
    [Optional] public Q4TextButton? m_Words;
    [Optional] public Q4Text? m_Title;
    [Optional] public Image? m_Grade;
    [Optional] public Image? m_Course;
    [Optional] public Q4Button? joinMatch;
    public Q4Text TextMsg;

    ChatMessage message;

    static int FontSize => Chat.BigFont ? BIG_FONT : SMALL_FONT;

    static float ScaleToFont(float normalSize) => normalSize * FontSize / SMALL_FONT;

    /// <summary>The list's template for a message.</summary>
    public static int GetTemplateIndex(ChatMessage message) => message.msg_owner switch
    {
        MY => 0,
        THEIR => 1,
        SYSTEM => 2,
        DATETIME or CHANNELINFO => 3,
        _ => 4,
    };

    /// <returns>The height that the row needs.</returns>
    public static float Measure(ChatMessage message, Q4Text ruler)
    {
        if (message.IsInvitation) return InvitationHeight;
        if (message.ChatType == eCHAT_TYPE.CHANNELINFO) return DateHeight;
        if (message.msg_owner == SYSTEM) return ScaleToFont(NoticeHeight);
        float nameHeight = message.msg_owner == THEIR ? NameHeight : 0f;
        if (message.ChatType == eCHAT_TYPE.EMOTICON) return EmoticonSize + nameHeight + RowGap;
        ruler.Size = FontSize;
        ruler.text = message.msg_text;
        ruler.Rect.SetWidth(MaxTextWidth);
        return ruler.PreferredHeight + VerticalPadding + nameHeight + RowGap;
    }

    protected override void Show(ChatMessage newMessage)
    {
        message = newMessage;
        m_Face?.Show(newMessage.VexaKey, newMessage.Leader);
        Text_NickName?.text = newMessage.DisplayName;
        Text_NickName?.Size = ScaleToFont(NameSize);
        m_Time?.text = $"{newMessage.timestamp:HH:mm}";
        TextMsg.text = newMessage.msg_text;
        if (m_Bubble is not null) ShowBubble(m_Bubble);
        if (m_Words is not null) ShowNotice(m_Words);
        if (joinMatch is not null) ShowInvitation(joinMatch);
    }

    void ShowBubble(Leaf bubble)
    {
        (bubble.Face, TextMsg.Color) = message.msg_owner == MY
            ? OwnColours : Colours.GetValueOrDefault(message.chat_mode, Colours[CHAT_CONTENT.CHANNEL]);
        if (message.notice_color is { } noticeColor) TextMsg.Color = noticeColor;
        TextMsg.Size = FontSize;
        bool isEmoticon = message.ChatType == eCHAT_TYPE.EMOTICON;
        (TextMsg.Object.Active, m_Emoticon!.Object.Active) = (!isEmoticon, isEmoticon);
        if (isEmoticon && message.Emoticon is { } emoticon) EmoticonMotion.Show(emoticon, m_Emoticon);
        float nameHeight = message.msg_owner == THEIR ? NameHeight : 0f;
        float width = isEmoticon ? EmoticonSize : Math.Min(TextMsg.PreferredWidth + 1f, MaxTextWidth) + HorizontalPadding;
        bubble.Rect.Resize(width, Rect.Size.Y - RowGap - nameHeight);
    }

    void ShowNotice(Q4TextButton words)
    {
        TextMsg.Size = ScaleToFont(NoticeSize);
        MapAction(words.Word2Action);
    }

    /// <summary>
    /// Makes words in a notice clickable: names lead to their players, items to their details, and news to what golfers say about them.
    /// </summary>
    void MapAction(Dictionary<string, Action> words)
    {
        words.Clear();
        if (message.Feed is { } feed) words[message.notice_word[0]] = () => UIWindowManager.Instance?.ShowNewsfeedTalk(feed);
        for (int i = 0; i < Math.Min(Math.Min(message.notice_word.Count, message.notice_value.Count), 2); i++)
        {
            (string word, long value) = (message.notice_word[i], message.notice_value[i]);
            if (word == "") continue;
            if (ChatMessage.IsPlayerName(message.notice_type, i)) words[word] = () => PlayerProfile.ReqFriendData(value, word);
            else if (message.notice_type is eNOTICE_TYPE.GEAR_GET
                or eNOTICE_TYPE.COSTUME_GET or eNOTICE_TYPE.SCROLL_GET or eNOTICE_TYPE.GEAR_ENCHANT or >= eNOTICE_TYPE.GEAR_GET_PREMIUM_BOX)
                words[word] = () => ShowItem((int)value);
        }
    }

    void ShowItem(int itemId)
    {
        if (message.Gear is { } gear)
            UIWindowManager.Instance?.ShowPopupNoticeItemInfo(gear, message.cachedJsonObject.GetNumber("skillCardId"),
                message.cachedJsonObject.GetNumber("skillCardEnchant"));
        else UIWindowManager.Instance?.ShowPopupNoticeItemInfo(itemId);
    }

    void ShowInvitation(Q4Button join)
    {
        int stageID = message.ChatType == eCHAT_TYPE.CLAN_MATCH ? message.cachedJsonObject.GetNumber("stage_id") : 0,
            stageNumber = War.GetStageNumber(stageID);
        m_Title!.text = CTextData.GetText(message.InvitationTitle)
            + (stageNumber > 0 ? $" {CTextData.GetTextFormat("CLUB_WAR_MATCH_NUMBER", stageNumber)}" : "");
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, CStageData.Instance.GetStage((uint)stageID)?.mCourseImage
            ?? DefaultCourse,
            m_Course!);
        UI_MatchModeEmblem.Show(m_Grade!, message.Grade);
        join.Object.Active = message.msg_owner is THEIR_INVITATION or CLAN_WAR_INVITAION;
        join.Interactable = !message.IsJoined && Chat.IsOpen(message)
            && Chat.AcceptedHost != message.VexaKey // the player waits for the host
            && Room.GetPlayerByVexaID(message.VexaKey) is null; // or is already in the room
    }

    public void OnClickJoin()
    {
        Chat.Join(message);
        joinMatch!.Interactable = !message.IsJoined;
    }

    /// <summary>Shows the sender, except for the makers of the game, who have no golfers to look at.</summary>
    public void OnClickSpeaker()
    {
        if (message.VexaKey != 0) Chat.UIChat?.ShowSpeaker(message, Rect);
    }
}
