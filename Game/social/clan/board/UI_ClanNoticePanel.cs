namespace Plumefrolic;

/// <summary>The clan's board: notes in columns, the newest first. For players who can't write, the input is locked.</summary>
public sealed class UI_ClanNoticePanel : Component, IClanPanel, IRefreshable
{
    /// <summary>The clan that owns the board.</summary>
    public UIClanInspector m_Clan;

    public InfinityScrollView m_ScrollView;
    public SceneObject m_noMsgObj;
    public Q4InputField chatInput;
    public SceneObject m_inputBlockObj;

    List<ClubNoticeChatData> shownNotes = [];

    protected override void OnCreated() => chatInput.DisallowEmoji();

    void IClanPanel.Refresh()
    {
        shownNotes = [];
        RefreshList();
        Network.GAME_REQ_CLUB_BOARD_MESSAGE_GET().Await(static () => Network.GAME_REQ_CLUB_BOARD_OPTION_GET());
    }

    void IRefreshable.Refresh() => RefreshList();

    /// <summary>Updates the notes. The board scrolls to a new note; otherwise it stays in place, even if one was removed.</summary>
    void RefreshList()
    {
        if (Clans.MyClanInfo is { } clan) m_Clan.SetClan(clan);
        m_ScrollView.Show(ClanBoard.TextDatas, resetPosition: ClanBoard.TextDatas is [var newest, ..] && !shownNotes.Contains(newest));
        shownNotes = ClanBoard.TextDatas;
        m_noMsgObj.Active = ClanBoard.TextDatas.Count == 0;
        m_inputBlockObj.Active = !ClanBoard.IsPossibleInput();
    }

    public void BlockMsgPrint() => Windows?.ShowInstancePopup("CLUB_MESSAGE_TEXT_8");

    public void OnClickOption() => Windows?.ShowClanNoticeOption();

    public void OnClickEmoticon() => Windows?.ShowEmoticons(static emoticon => SendUserChat("", emoticon, static () => { }));

    /// <summary>Adds a note. The text stays in the field until it is on the board.</summary>
    public void SendMsgCreateText()
    {
        if (chatInput.Content.Trim() is not { Length: > 0 } text) return;
        SendUserChat(BannedWordManager.Instance.ApplyBannedWordsFilter(text), emoticon: 0, () =>
        {
            if (this != null) chatInput.Content = "";
        });
    }

    static void SendUserChat(string text, int emoticon, Action onAdded)
    {
        string? noteText = new ClanNote(Login.teamName, Login.playerID, text, emoticon).Write();
        if (text.Length > ClanNote.MaxTextLength || noteText is null)
        {
            Windows?.ShowInstancePopup("CLUB_MESSAGE_TEXT_13");
            return;
        }
        Network.GAME_REQ_CLUB_BOARD_MESSAGE_UPDATE(noteText, slotIdToDelete: 0).Await(onAdded);
    }
}
