namespace Plumefrolic;

/// <summary>
/// Before the first play of a season: what each golfer brings, and where it goes. It is signed for, and then stays as it is.
/// </summary>
public sealed class UI_ClanWarGear : Component
{
    public UIRect m_Golfers;
    public UI_GearSlot[] mEquipGear = [];
    public UIRect m_Courses;

    eCHAR_TYPE golfer;
    Action registered;

    protected override void OnCreated()
    {
        golfer = Golfers.CurrentCharacter; // whose gear the player has just changed
        foreach (UI_GearSlot slot in mEquipGear) slot.Picked = OnGearInfoPopup;
    }

    /// <summary>What the player has chosen for the war stays while the board is looked at, whatever news of the clan come in.</summary>
    protected override void OnEnabled() => War.InitalizedEquipServerIDs();

    /// <param name="done">Called when the player has signed.</param>
    public void Show(List<CLUB_WAR_MAP> stages, Action done)
    {
        registered = done;
        List<UI_ClanWarCourseCellView> courses = UIUtil.ResizeChildren<UI_ClanWarCourseCellView>(m_Courses, stages.Count);
        for (int i = 0; i < stages.Count; i++) courses[i].SetData(stages[i].stageId);
        OnCharacterSelect(golfer);
    }

    void OnCharacterSelect(eCHAR_TYPE chosen)
    {
        golfer = chosen;
        eCHAR_TYPE[] owned = [.. Golfers.FormalCharacters];
        List<UI_CharacterSlotCellView> cards = UIUtil.ResizeChildren<UI_CharacterSlotCellView>(m_Golfers, owned.Length);
        for (int i = 0; i < owned.Length; i++) cards[i].SetData(owned[i], owned[i] == chosen, OnCharacterSelect);
        foreach (UI_GearSlot slot in mEquipGear)
        {
            slot.SetData(chosen, War.GetEquipID(chosen, slot.m_Type));
            slot.m_Chosen.Active = false;
        }
    }

    void OnGearInfoPopup(ITEM_TYPE type)
    {
        if (War.GetEquipID(golfer, type) is not 0 and var thing) Windows.ShowPopupNoticeItemInfo(thing);
        else Windows.ShowPopupNoticeItemInfo(golfer, type);
    }

    /// <summary>For the war alone: the golfer goes on wearing what it wears.</summary>
    public void OnClickChangeForWar()
    {
        if (Windows.ShowClanWarGearChangePopup(golfer, ITEM_TYPE.WOOD) is { } choice)
            choice.CloseCallback += () => OnCharacterSelect(golfer);
    }

    /// <summary>To the bag, and back here.</summary>
    public void OnClickChangeToGearMenu() => Windows.ChangeMenu(eMENU_MODE.GEAR, new Metadata
    {
        { "CHAR_TYPE", golfer }, { UIWindowBase.RESERVED_WORD_BACK_BUTTON_MENU, eMENU_MODE.CLAN },
        { UIWindowBase.RESERVED_WORD_BACK_BUTTON_MENU_METADATA, ClanWarWindows.ToClanWar },
    });

    public void OnGearRegister() => Windows.ShowClanWarGearSignPopup(() =>
    {
        Network.GAME_REQ_CLUB_WAR_REGISTER().Await(registered);
    });
}
