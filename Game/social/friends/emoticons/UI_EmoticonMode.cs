namespace Plumefrolic;

/// <summary>A golfer's emoticons for rounds: pictures and phrases, with their slots.</summary>
public sealed class UI_EmoticonMode : UIMenuBase
{
    public Image m_Face;
    public Q4Text characterText;
    public UITabs m_Tabs;

    /// <summary>The badges on the tabs for pictures and phrases.</summary>
    public TickerView[] m_News;

    /// <summary>The badge that leads to the other golfers.</summary>
    public TickerView m_OthersNews;
    public UIRect m_Slots;
    public Q4Text m_invenCount;

    /// <summary>The pictures, and the phrases.</summary>
    public InfinityScrollView[] m_Lists;
    public UI_EmoticonInfoPopup m_Info;

    eCHAR_TYPE golfer;
    EmoticonData? chosen;

    eEMOTICON_TYPE Kind => (eEMOTICON_TYPE)m_Tabs.Current;

    /// <summary>Whether the player has chosen an emoticon, and must now choose its slot.</summary>
    public bool IsWaiting { get; private set; }

    public override Metadata Bookmark => new() { { "TAB", m_Tabs.Current }, { "EMOTICON", chosen?.mId ?? 0 } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Tabs.Current = metadata.Get("TAB", 0);
        Turn(Golfers.CurrentCharacter);
        int left = metadata.Get("EMOTICON", 0);
        if (Emoticons.GetAllEmoticon(golfer).FirstOrDefault(emoticon => emoticon.type == Kind && emoticon.mId == left) is { } known)
            Choose(known);
    }

    public override void OnExit()
    {
        Emoticons.MarkAllSeen();
        base.OnExit();
    }

    void Turn(eCHAR_TYPE shown)
    {
        Golfers.CurrentCharacter = golfer = shown;
        UIUtil.ShowGolferIcon(golfer, m_Face);
        characterText.text = CUtil.GetCharacterName(golfer);
        LobbyStage.OpenRoom(golfer, eMENU_MODE.EMOTICON);
        m_News[0].SetPath($"{golfer}_Emoticon_Image");
        m_News[1].SetPath($"{golfer}_Emoticon_Text");
        m_OthersNews.SetPath(
            "None", [.. Golfers.GetAllHaveCharacter().Keys.Where(other => other != golfer).Select(static other => $"{other}_Emoticon")]);
        ShowKind((int)Kind);
    }

    public void OnClickeCharChangeRight() => Turn(GolferSwitch.Beside(golfer, 1));

    public void OnClickeCharChangeLeft() => Turn(GolferSwitch.Beside(golfer, -1));

    /// <summary>Called when the player chooses pictures or phrases.</summary>
    public void ShowKind(int tab)
    {
        StopWaiting();
        chosen = null;
        Show(fromTop: true);
    }

    void Show(bool fromTop)
    {
        chosen?.is_new = false;
        EmoticonData[] all = [.. Emoticons.GetAllEmoticon(golfer).Where(emoticon => emoticon.type == Kind)];
        EmoticonOpenData[] slots = [.. Emoticons.GetAllEmoticonSlot(golfer).Where(slot => slot.type == Kind)];
        m_invenCount.text =
            CTextData.GetTextFormat("EMOTICON_COUNT", all.Count(emoticon => Emoticons.HasPlayerEmoticon(emoticon.mId)), all.Length);
        m_Lists[(int)Kind].Show([.. all.Select(emoticon => new EmoticonEntry(emoticon, emoticon == chosen, IsInPlay(emoticon), Choose))],
            resetPosition: fromTop);
        List<UI_EmoticonSlotBtn> places = UIUtil.ResizeChildren<UI_EmoticonSlotBtn>(m_Slots.Transform, slots.Length);
        for (int i = 0; i < slots.Length; i++) places[i].Init(this, slots[i]);
        m_Info.Object.Active = chosen is not null;
        if (chosen is { } shown) m_Info.SetSelectIcon(this, shown, IsInPlay(shown));
    }

    bool IsInPlay(EmoticonData emoticon) =>
        Emoticons.GetAllEmoticonSlot(golfer).Any(slot => slot.openSeverCertificate && slot.mEmoticonId == emoticon.mId);

    void Choose(EmoticonData emoticon)
    {
        (chosen, IsWaiting) = (emoticon, false);
        Show(fromTop: false);
    }

    /// <summary>Starts or ends the choice of a slot.</summary>
    public void Wait(bool isWaiting)
    {
        if (isWaiting) IsWaiting = true;
        else StopWaiting();
        Show(fromTop: false);
    }

    /// <summary>The back key first cancels the choice of a slot.</summary>
    public override bool OnTouchBackButton()
    {
        if (!IsWaiting) return true;
        Wait(isWaiting: false);
        return false;
    }

    void StopWaiting()
    {
        if (IsWaiting) UIWindowManager.Instance?.ShowInstancePopup("EMOTICON_MESSAGE_5");
        IsWaiting = false;
    }

    /// <summary>Handles a click on a slot: opens it, puts an emoticon into it, or shows its emoticon.</summary>
    public void OnSlot(EmoticonOpenData slot)
    {
        if (!slot.openSeverCertificate) Open(slot);
        else if (IsWaiting) Equip(slot, chosen!.mId);
        else if (Emoticons.GetEmoticon(slot.mEmoticonId) is { } held) Choose(held);
    }

    void Open(EmoticonOpenData slot)
    {
        if (EmoticonManager.IsReady(slot)) Buy(slot);
        else if (IsWaiting) UIWindowManager.Instance?.ShowInstancePopup("EMOTICON_MESSAGE_1");
        else UIWindowManager.Instance?.ShowEmoticonSlotBuyPopup(slot, () => Buy(slot));
    }

    void Buy(EmoticonOpenData slot)
    {
        IsWaiting = false;
        Network.GAME_REQ_EMOTICON_SLOT_OPEN(slot.mId).Await(() =>
        {
            ShowOpened(slot);
            Refresh();
        }, Refresh);
    }

    /// <summary>Shows an opened slot like any other prize.</summary>
    static void ShowOpened(EmoticonOpenData slot) =>
        UIWindowManager.Instance?.ShowRewardPopup([new ITEM_INFO { itemType = (byte)eITEM_TYPE.EMOTICON }],
        title: CTextData.GetText(slot.type == eEMOTICON_TYPE.IMAGE ? "EMOTICON_SLOT_PICTURE" : "EMOTICON_SLOT_PHRASE"));

    void Equip(EmoticonOpenData slot, int emoticon)
    {
        IsWaiting = false;
        Network.GAME_REQ_EMOTICON_EQUIP(slot.charType, slot.mId, emoticon).Await(Refresh, Refresh);
    }

    void Refresh()
    {
        if (this != null) Show(fromTop: false);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show(fromTop: false);
    }
}
