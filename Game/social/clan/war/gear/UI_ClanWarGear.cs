namespace Plumefrolic;

/// <summary>
/// The registration before the first play of a season: the gear of each golfer, and the stages. After that, the gear can't be changed.
/// </summary>
public sealed class UI_ClanWarGear : Component
{
    public UIRect m_Golfers;
    public UI_GearSlot[] mEquipGear = [];
    public UIRect m_Courses;

    eCHAR_TYPE golfer;
    Action onRegistered;

    protected override void OnCreated()
    {
        golfer = Golfers.CurrentCharacter; // the one whose gear was just changed
        foreach (UI_GearSlot slot in mEquipGear) slot.Picked = OnGearInfoPopup;
    }

    /// <summary>Resets the choice when the page opens. It stays while the page is open, even if news about the clan arrives.</summary>
    protected override void OnEnabled() => War.InitalizedEquipServerIDs();

    /// <param name="callback">Called when the player has registered.</param>
    public void Show(List<CLUB_WAR_MAP> stages, Action callback)
    {
        onRegistered = callback;
        List<UI_ClanWarCourseCellView> courses = UIUtil.ResizeChildren<UI_ClanWarCourseCellView>(m_Courses, stages.Count);
        for (int i = 0; i < stages.Count; i++) courses[i].SetData(stages[i].stageId);
        OnCharacterSelect(golfer);
    }

    void OnCharacterSelect(eCHAR_TYPE newGolfer)
    {
        golfer = newGolfer;
        eCHAR_TYPE[] ownGolfers = [.. Golfers.PlayableCharacters];
        List<UI_CharacterSlotCellView> golferTabs = UIUtil.ResizeChildren<UI_CharacterSlotCellView>(m_Golfers, ownGolfers.Length);
        for (int i = 0; i < ownGolfers.Length; i++) golferTabs[i].SetData(ownGolfers[i], ownGolfers[i] == newGolfer, OnCharacterSelect);
        foreach (UI_GearSlot slot in mEquipGear)
        {
            slot.SetData(newGolfer, War.GetEquipID(newGolfer, slot.m_Type));
            slot.m_Chosen.Active = false;
        }
    }

    void OnGearInfoPopup(ITEM_TYPE type)
    {
        if (War.GetEquipID(golfer, type) is not 0 and var serverIndex) Windows.ShowPopupNoticeItemInfo(serverIndex);
        else Windows.ShowPopupNoticeItemInfo(golfer, type);
    }

    /// <summary>Changes the gear for the clan war only. What the golfer wears stays the same.</summary>
    public void OnClickChangeForWar()
    {
        if (Windows.ShowClanWarGearChangePopup(golfer, ITEM_TYPE.WOOD) is { } popup)
            popup.CloseCallback += () => OnCharacterSelect(golfer);
    }

    /// <summary>Opens the gear menu, which leads back here.</summary>
    public void OnClickChangeToGearMenu() => Windows.ChangeMenu(eMENU_MODE.GEAR, new Metadata
    {
        { "CHAR_TYPE", golfer }, { UIWindowBase.RESERVED_WORD_BACK_BUTTON_MENU, eMENU_MODE.CLAN },
        { UIWindowBase.RESERVED_WORD_BACK_BUTTON_MENU_METADATA, ClanWarWindows.ClanWarTabMetadata },
    });

    public void OnGearRegister() => Windows.ShowClanWarGearSignPopup(() =>
    {
        Network.GAME_REQ_CLUB_WAR_REGISTER().Await(onRegistered);
    });
}
