using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>Notices from the makers of the game, and news about lucky players.</content>
public sealed partial class ChatManager
{
    const int GMS_CHAT_NOTICE_LIMIT = 3, HiddenStatus = 2;

    readonly List<GameNotice> barNoticeList = [];

    IReadOnlyList<CChatNotice> NoticeRules => field ??= BinaryParser.StartLoadData<CChatNotice>("CHAT_NOTICE_TABLE_data");

    /// <summary>The notices that are currently shown above the chat.</summary>
    public IReadOnlyList<GameNotice> BarNoticeList
    {
        get
        {
            DateTime now = ServerClock.GetCurrentTime();
            barNoticeList.RemoveAll(notice => notice.endTime < now);
            return barNoticeList;
        }
    }

    /// <summary>Whether gear of this rank from this source is announced to everybody.</summary>
    public bool IsAnnounced(eCHAT_SERVER_NOTICE noticeType, int rank) =>
        NoticeRules.FirstOrDefault(rule => rule.noticeType == noticeType) is { isActive: true } rule && rule.IsGradeValid(rank);

    /// <summary>Announces the contents of opened boxes, after the player has seen them.</summary>
    /// <param name="shelf">The shelf on which the boxes were sold.</param>
    /// <param name="title">The key of the box's name, if it wasn't bought.</param>
    public void AnnouncePrizes(IEnumerable<ITEM_INFO> prizes, eITEM_TAB shelf, string title)
    {
        (eNOTICE_TYPE notice, eCHAT_SERVER_NOTICE rule) = shelf switch
        {
            eITEM_TAB.BOX_GOLD => (eNOTICE_TYPE.GEAR_GET_GOLD_BOX, eCHAT_SERVER_NOTICE.GEAR_GET_GOLD_BOX),
            eITEM_TAB.BOX_PREMIUM => (eNOTICE_TYPE.GEAR_GET_PREMIUM_BOX, eCHAT_SERVER_NOTICE.GEAR_GET_PREMIUM_BOX),
            _ => (title == "" ? eNOTICE_TYPE.GEAR_GET : eNOTICE_TYPE.GEAR_GET_LUCKYBOX, eCHAT_SERVER_NOTICE.NONE),
        };
        foreach (ITEM_INFO prize in prizes)
        {
            bool isAnnounced = rule == eCHAT_SERVER_NOTICE.NONE ? prize.itemRank >= (byte)eITEM_RANK.LEGENDARY
                : IsAnnounced(rule, prize.itemRank);
            if (!isAnnounced || prize.itemType != (byte)eITEM_TYPE.GEAR) continue;
            Web.GAME_REQ_CHAT_SERVER_NOTICE(notice, prize.itemId, prize.itemRank, new GEARITEM
            {
                itemId = prize.itemId, itemRank = prize.itemRank, enchantCount = prize.enchantCount, totalAbt = prize.totalAbt,
                abtBonus = prize.abtBonus,
                fittingCharSlot = byte.MaxValue,
            }, title);
        }
    }

    /// <summary>Tells the player about something new in the league's newspaper.</summary>
    public void AnnounceNews(eNEWS_CATEGORY feed) =>
        AddMessage(ChatMessage.CreateForNews(feed), CHAT_CONTENT.ALARM, friend: 0, isLogLoad: false);

    /// <summary>Removes the league's news when the season changes, because the people in it are unknown in the new season.</summary>
    public void ClearNews()
    {
        if (GetMessages(CHAT_CONTENT.ALARM).RemoveAll(static message => message.Feed is not null) > 0)
            UIChat?.OnNewMessage(CHAT_CONTENT.ALARM, friend: 0);
    }

    /// <returns>Whether the message was a notice from the makers. Those in other languages aren't shown.</returns>
    bool HandleNotice(JsonObject line, CHAT_CONTENT content)
    {
        if (line.GetNumberFromText("chat_mode") != (int)CHAT_CONTENT.NOTICE
            || line.GetNumberFromText("notice_type") is not (>= 1 and <= 3 and var type))
            return false;
        if ((line.GetNumberFromText("lang_code") ?? line.GetNumber("lang_code")) != GetGMSLangCode()) return true;
        if ((eNOTICE_TYPE)type == eNOTICE_TYPE.GMS_CHAT_GM) AddMakersMessages(line, content);
        else ShowNotice(line, isBanner: (eNOTICE_TYPE)type == eNOTICE_TYPE.GMS_SIGN_NOTICE);
        return true;
    }

    /// <summary>Shows a message from the makers, which may contain several lines.</summary>
    void AddMakersMessages(JsonObject line, CHAT_CONTENT content)
    {
        string speaker = CTextData.GetText(line.GetString("user_name") ?? "GM_CHAT");
        foreach (string text in (line.GetString("msg") ?? "").Split('\\', StringSplitOptions.RemoveEmptyEntries))
        {
            (line["user_name"], line["user_uid"], line["msg"]) = (speaker, line.GetString("user_uid") ?? "0", text);
            if (ChatMessage.Read(line) is { } message) AddMessage(message, content, friend: 0, isLogLoad: false);
        }
    }

    void ShowNotice(JsonObject line, bool isBanner)
    {
        long id = line["notice_id"] is JsonValue value && value.TryGetValue(out long number) ? number : long.MinValue;
        bool isVisible = line.GetNumber("status", HiddenStatus) != HiddenStatus;
        DateTime end = line.GetString("end_time") is { } time ? ChatTime.Read(time) : ServerClock.GetCurrentTime();
        var notice = new GameNotice(id, line.GetString("msg") ?? "", end)
        {
            color = ChatMessage.ReadColor(line, "#000000"), viewType = (eCHAT_SIGN_VIEW_TYPE)(line.GetNumberFromText("view_type") ?? 0),
            period = (int)(line.GetNumberFromText("repeat_period") ?? 0),
        };
        if (isBanner)
        {
            if (isVisible) UIWindowManager.Instance?.ShowAllGameNoticePopup(notice);
            else UIWindowManager.Instance?.GetPopup<UIAllGameNotice>()?.CheckHide(id);
            return;
        }
        barNoticeList.RemoveAll(oldNotice => oldNotice.noticeID == id);
        if (isVisible) barNoticeList.Add(notice);
        if (BarNoticeList.Count > GMS_CHAT_NOTICE_LIMIT) barNoticeList.RemoveAt(0);
        UIChat?.RefreshLines();
    }
}
