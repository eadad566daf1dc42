namespace Plumefrolic;

/// <summary>What a room will play. Changes count when they are saved; guests only look.</summary>
public sealed class UI_FriendlyMatchOptionPopup : Component, IRefreshable
{
    public InfinityScrollView m_CourseButtonParent;
    public UITabs dropdownHole;
    public UITabs dropdownTee;
    public UITabs toggleGroupWind;
    public UITabs toggleGroupHolecup;
    public UITabs toggleItem;
    public UITabs toggleSkill;
    public UIRect m_SpecialRuleListParent;
    public SceneObject mOptionSettingBlock;
    public SceneObject m_SaveButton;

    readonly FriendlyMatchOption mSaveOption = new();
    bool isMulti;

    FriendlyMatchOption RoomOption => isMulti ? FriendlyMatches.MultiFriendlyMatchOption : FriendlyMatches.FriendlyMatchOption;

    public bool IsOpen => Object.Active;

    static bool IsGuest => FriendlyMatches.FriendlyMatchState is eFRIENDLY_MATCH_STATE.RECEIVE or eFRIENDLY_MATCH_STATE.OBSERVER;

    static bool IsOtherPlayerReady => Room.GetOtherPlayer() is { IsRoomReady: true };

    /// <summary>The reason why the player can't change the settings; null if that is possible.</summary>
    string? BlockReason => isMulti ? null : IsGuest ? "FRIENDLYMATCH_MESSAGE_05" : IsOtherPlayerReady ? "FRIENDLYMATCH_MESSAGE_07" : null;

    /// <summary>For a match between two.</summary>
    public void Init()
    {
        isMulti = false;
        if (BlockReason is { } reason) Windows.ShowInstancePopup(reason);
        ShowRoomSettings();
    }

    public void InitForMulti()
    {
        isMulti = true;
        ShowRoomSettings();
    }

    /// <summary>If the host has left, the remaining player can now change the settings.</summary>
    public void Refresh()
    {
        mOptionSettingBlock.Active = BlockReason is not null;
        m_SaveButton.Active = BlockReason is null;
    }

    /// <summary>Shows the room's current settings.</summary>
    public void ShowRoomSettings()
    {
        Object.Active = true;
        Refresh();
        mSaveOption.Copy(RoomOption);
        dropdownTee.SetVisibleTabs(static tee => CCourseProfile.Instance.PlayableCourses.All(course => course.HasTee(tee + 1)));
        (dropdownHole.Current, dropdownTee.Current) = (mSaveOption.playHoleCnt - 1, mSaveOption.teeCnt - 1);
        (toggleGroupWind.Current, toggleGroupHolecup.Current) = ((int)mSaveOption.windSpeed, (int)mSaveOption.holeCupLocation);
        (toggleItem.Current, toggleSkill.Current) = (mSaveOption.useItem ? 1 : 0, mSaveOption.useSkill ? 1 : 0);
        ShowCourses(fromStart: true);
        RefreshSpecialRuleList();
    }

    void ShowCourses(bool fromStart)
    {
        IEnumerable<int> indices = CCourseProfile.Instance.PlayableCourses.Select(static course => course.mIndex);
        m_CourseButtonParent.Show(
            [.. indices.Prepend(0)
                .Select(index => new RoomCourse(index, mSaveOption.teeCnt, index == mSaveOption.courseIdx, OnClickCourse))],
            static course => course.IsChosen, fromStart);
    }

    public void OnClickCourse(int index)
    {
        if (mOptionSettingBlock.Active) return;
        mSaveOption.courseIdx = index;
        ShowCourses(fromStart: false);
    }

    /// <summary>From another tee the holes are longer or shorter.</summary>
    public void OnValueChangedTee(int tee)
    {
        mSaveOption.teeCnt = tee + 1;
        ShowCourses(fromStart: false);
    }

    public void OnValueChangedWind(int wind)
    {
        if (wind == 0) DeselectConflicting(eROOM_MATTER.WIND);
    }

    public void OnValueChangedTreats(int treats)
    {
        if (treats == 0) DeselectConflicting(eROOM_MATTER.TREATS);
    }

    /// <summary>If settings exclude each other, the latest one is kept. The first option for wind and treats means none.</summary>
    /// <param name="latest">Null if the latest setting isn't a rule.</param>
    void DeselectConflicting(eROOM_MATTER matter, UI_MultiFriendlyMatchOptionSpecialRuleItem? latest = null)
    {
        bool hasDeselected = false;
        foreach (UI_MultiFriendlyMatchOptionSpecialRuleSet set in RuleSets) hasDeselected |= set.DeselectConflicting(matter, latest);
        UITabs? conflictingTabs = latest is null ? null : matter switch
        {
            eROOM_MATTER.WIND => toggleGroupWind,
            eROOM_MATTER.TREATS => toggleItem,
            _ => null,
        };
        if (conflictingTabs is { Current: 0 }) (conflictingTabs.Current, hasDeselected) = (1, true);
        if (hasDeselected) Windows.ShowInstancePopup($"ROOM_MATTER_{matter}");
    }

    List<UI_MultiFriendlyMatchOptionSpecialRuleSet> RuleSets =>
        m_SpecialRuleListParent.Object.GetAllInChildren<UI_MultiFriendlyMatchOptionSpecialRuleSet>();

    public void RefreshSpecialRuleList()
    {
        IReadOnlyList<(eSPECIAL_RULE_SELECT_STATE Button, List<int> Rules)> slots = isMulti ? FriendlyMatches.GetMultiSpecialRuleIDList()
            : [];
        m_SpecialRuleListParent.Object.Active = slots.Count > 0;
        if (slots.Count == 0) return;
        List<UI_MultiFriendlyMatchOptionSpecialRuleSet> sets =
            UIUtil.ResizeChildren<UI_MultiFriendlyMatchOptionSpecialRuleSet>(m_SpecialRuleListParent, slots.Count);
        for (int i = 0; i < slots.Count; i++)
        {
            sets[i].Chosen = rule => DeselectConflicting(rule.Matter, rule);
            sets[i].Init(slots[i].Button, slots[i].Rules, mSaveOption.specialRuleForRoomMaster.GetValueOrDefault(i) ?? []);
        }
    }

    void SaveSpecialRule()
    {
        mSaveOption.specialRuleForRoomMaster = RuleSets.Index()
            .ToDictionary(static set => set.Index, static set => set.Item.GetSelectedSpecialRuleIDList());
        mSaveOption.specialRuleIDList = mSaveOption.GetSpecialRuleIDList();
    }

    public void Hide() => Object.Active = false;

    public void OnClickNoneSaveOut()
    {
        Hide();
        Changes.Mark(); // the room updates whether the player may leave
    }

    /// <summary>The settings can't be changed after the other player has confirmed being ready.</summary>
    public void OnClickSave()
    {
        OnClickNoneSaveOut();
        if (mOptionSettingBlock.Active) return;
        if (!isMulti && IsOtherPlayerReady)
        {
            Windows.ShowInstancePopup("FRIENDLYMATCH_MESSAGE_07");
            return;
        }
        (mSaveOption.playHoleCnt, mSaveOption.teeCnt) = (dropdownHole.Current + 1, dropdownTee.Current + 1);
        (mSaveOption.windSpeed, mSaveOption.holeCupLocation) =
            ((eWIND_VELOCITY)toggleGroupWind.Current, (eHOLE_CUP_DIFFICULTY)toggleGroupHolecup.Current);
        (mSaveOption.useItem, mSaveOption.useSkill) = (toggleItem.Current == 1, toggleSkill.Current == 1);
        if (isMulti) SaveSpecialRule();
        FriendlyMatchOption roomOption = RoomOption, previousOption = new();
        previousOption.Copy(roomOption);
        roomOption.Copy(mSaveOption);
        if (!Network.IsConnect(SESSION_TYPE.MULTI)) return; // the room isn't there yet, and opens with it
        // a friend may just have got ready
        Network.GAME_REQ_ROOM_SETTING(roomOption).Await(onRefused: () => roomOption.Copy(previousOption));
    }
}
