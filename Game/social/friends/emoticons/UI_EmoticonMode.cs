/*
 * Shows one golfer's emoticons and slots, one kind at a time, and lets the player open and fill
 * the slots. The golfer, the tab, chosenEmoticon and IsChoosingSlot determine what is visible;
 * handlers change them and then call Show, which fills the counter, list, slots and details again.
 * To equip an emoticon, the player chooses it, presses the button in the details and clicks a
 * slot. Opening and equipping send a request, and its callbacks redraw the page.
 */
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
    EmoticonData? chosenEmoticon;

    /// <summary>
    /// The tab's position is the enum value: 0 for IMAGE, 1 for TEXT. m_News and m_Lists use the
    /// same order, so the tabs can't be rearranged alone.
    /// </summary>
    eEMOTICON_TYPE Kind => (eEMOTICON_TYPE)m_Tabs.Current;

    /// <summary>Whether the player has chosen an emoticon, and must now choose its slot.</summary>
    public bool IsChoosingSlot { get; private set; }

    public override Metadata Bookmark => new() { { "TAB", m_Tabs.Current }, { "EMOTICON", chosenEmoticon?.mId ?? 0 } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        // Set before ShowGolfer, which draws the list for the current tab.
        m_Tabs.Current = metadata.Get("TAB", 0);
        ShowGolfer(Golfers.CurrentCharacter);
        int lastEmoticon = metadata.Get("EMOTICON", 0);
        // The bookmark doesn't hold the golfer, who may have changed since, so the emoticon is
        // chosen again only if it suits this golfer and tab. This comes after ShowGolfer, which
        // clears the choice.
        if (Emoticons.GetAllEmoticon(golfer).FirstOrDefault(emoticon => emoticon.type == Kind
            && emoticon.mId == lastEmoticon) is { } emoticonToChoose)
            Choose(emoticonToChoose);
    }

    public override void OnExit()
    {
        // Clears the mark on the emoticons of all golfers and both kinds, even those the player
        // didn't look at during this visit.
        Emoticons.MarkAllSeen();
        base.OnExit();
    }

    void ShowGolfer(eCHAR_TYPE newGolfer)
    {
        Golfers.CurrentCharacter = golfer = newGolfer;
        UIUtil.ShowGolferIcon(golfer, m_Face);
        characterText.text = CUtil.GetCharacterName(golfer);
        LobbyStage.OpenRoom(golfer, eMENU_MODE.EMOTICON);
        m_News[0].SetPath($"{golfer}_Emoticon_Image");
        m_News[1].SetPath($"{golfer}_Emoticon_Text");
        // Leaves out the golfer on show, whose news already appears on the tabs.
        m_OthersNews.SetPath(
            "None", [.. Golfers.GetAllHaveCharacter().Keys.Where(other => other != golfer).Select(static other => $"{other}_Emoticon")]);
        ShowKind((int)Kind);
    }

    public void OnClickeCharChangeRight() => ShowGolfer(GolferSwitch.GetNeighborInTeam(golfer, 1));

    public void OnClickeCharChangeLeft() => ShowGolfer(GolferSwitch.GetNeighborInTeam(golfer, -1));

    /// <summary>Called when the player chooses pictures or phrases.</summary>
    public void ShowKind(int tab)
    {
        // Comes before the choice is cleared, so that IsChoosingSlot is never true without a
        // chosen emoticon; OnSlot relies on that.
        CancelSlotChoice();
        chosenEmoticon = null;
        Show(resetPosition: true);
    }

    void Show(bool resetPosition)
    {
        // Done before the entries are built, so the chosen cell is drawn without its badge right
        // away.
        chosenEmoticon?.is_new = false;
        EmoticonData[] emoticons = [.. Emoticons.GetAllEmoticon(golfer).Where(emoticon => emoticon.type == Kind)];
        EmoticonOpenData[] slots = [.. Emoticons.GetAllEmoticonSlot(golfer).Where(slot => slot.type == Kind)];
        m_invenCount.text =
            CTextData.GetTextFormat("EMOTICON_COUNT", emoticons.Count(emoticon => Emoticons.HasPlayerEmoticon(emoticon.mId)),
                emoticons.Length);
        m_Lists[(int)Kind].Show(
            [.. emoticons.Select(emoticon => new EmoticonEntry(emoticon, emoticon == chosenEmoticon, IsInSlot(emoticon), Choose))],
            resetPosition: resetPosition);
        List<UI_EmoticonSlotBtn> slotButtons = UIUtil.ResizeChildren<UI_EmoticonSlotBtn>(m_Slots.Transform, slots.Length);
        for (int i = 0; i < slots.Length; i++) slotButtons[i].Init(this, slots[i]);
        m_Info.Object.Active = chosenEmoticon is not null;
        if (chosenEmoticon is { } entry) m_Info.SetSelectIcon(this, entry, IsInSlot(entry));
    }

    /// <summary>
    /// A closed slot can already hold a default emoticon from the table; it doesn't count until the
    /// slot is open.
    /// </summary>
    bool IsInSlot(EmoticonData emoticon) =>
        Emoticons.GetAllEmoticonSlot(golfer).Any(slot => slot.openSeverCertificate && slot.mEmoticonId == emoticon.mId);

    void Choose(EmoticonData emoticon)
    {
        (chosenEmoticon, IsChoosingSlot) = (emoticon, false);
        Show(resetPosition: false);
    }

    /// <summary>Starts or ends the choice of a slot.</summary>
    public void SetChoosingSlot(bool isChoosingSlot)
    {
        if (isChoosingSlot) IsChoosingSlot = true;
        else CancelSlotChoice();
        Show(resetPosition: false);
    }

    /// <summary>The back key first cancels the choice of a slot.</summary>
    public override bool OnTouchBackButton()
    {
        if (!IsChoosingSlot) return true;
        SetChoosingSlot(isChoosingSlot: false);
        return false;
    }

    void CancelSlotChoice()
    {
        // The message appears only if a choice was pending, so an ordinary change of tab or golfer
        // stays silent.
        if (IsChoosingSlot) UIWindowManager.Instance?.ShowInstancePopup("EMOTICON_MESSAGE_5");
        IsChoosingSlot = false;
    }

    /// <summary>Handles a click on a slot: opens it, puts an emoticon into it, or shows its emoticon.</summary>
    public void OnSlot(EmoticonOpenData slot)
    {
        // Closed slots are handled first, so nothing can be put into them. A click on an open,
        // empty slot does nothing unless a slot is being chosen.
        if (!slot.openSeverCertificate) OpenSlot(slot);
        else if (IsChoosingSlot) Equip(slot, chosenEmoticon!.mId);
        else if (Emoticons.GetEmoticon(slot.mEmoticonId) is { } slotEmoticon) Choose(slotEmoticon);
    }

    void OpenSlot(EmoticonOpenData slot)
    {
        // A slot whose level is reached opens without asking. During the slot choice, a locked
        // slot only gives a hint and the choice goes on; otherwise the popup offers to sell it.
        if (EmoticonManager.CanOpenForFree(slot)) Buy(slot);
        else if (IsChoosingSlot) UIWindowManager.Instance?.ShowInstancePopup("EMOTICON_MESSAGE_1");
        else UIWindowManager.Instance?.ShowEmoticonSlotBuyPopup(slot, () => Buy(slot));
    }

    void Buy(EmoticonOpenData slot)
    {
        // Reset directly instead of through CancelSlotChoice, which would report a cancelled
        // choice.
        IsChoosingSlot = false;
        Network.GAME_REQ_EMOTICON_SLOT_OPEN(slot.mId).Await(() =>
        {
            ShowOpenedSlot(slot);
            Refresh();
        }, Refresh);
    }

    /// <summary>Shows an opened slot like any other prize.</summary>
    static void ShowOpenedSlot(EmoticonOpenData slot) =>
        UIWindowManager.Instance?.ShowRewardPopup([new ITEM_INFO { itemType = (byte)eITEM_TYPE.EMOTICON }],
            title: CTextData.GetText(slot.type == eEMOTICON_TYPE.IMAGE ? "EMOTICON_SLOT_PICTURE" : "EMOTICON_SLOT_PHRASE"));

    void Equip(EmoticonOpenData slot, int emoticon)
    {
        IsChoosingSlot = false;
        Network.GAME_REQ_EMOTICON_EQUIP(slot.charType, slot.mId, emoticon).Await(Refresh, Refresh);
    }

    void Refresh()
    {
        // Runs from network callbacks, which can come after the page is gone; then there is
        // nothing to draw.
        if (this != null) Show(resetPosition: false);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Show(resetPosition: false);
    }
}
