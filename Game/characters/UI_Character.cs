namespace Plumefrolic;

/// <summary>Shows the team's golfers one by one, with the ways to make them stronger. The player can choose the leader here.</summary>
public sealed class UI_Character : UIMenuBase
{
    /// <summary>How far to the right of the golfer the camera looks, in metres, to leave space for the wide panel.</summary>
    const float CameraSideOffset = 1.02f;

    static readonly (string Button, eMENU_MODE Menu)[] MenuButtons =
    [
        (nameof(OnClickCharGear), eMENU_MODE.GEAR), (nameof(OnClickCharFittingRoom), eMENU_MODE.FITTINGROOM_CHARACTER),
        (nameof(OnClickToCaddieSelect), eMENU_MODE.CADDIE),
        (nameof(OnClickEmoticon), eMENU_MODE.EMOTICON), (nameof(OnClickCharacterScreenshot), eMENU_MODE.CHARACTER_SCREENSHOT),
        (nameof(OnClickShowCharacterStory), eMENU_MODE.CHARACTER_INFO), (nameof(OnClickPrides), eMENU_MODE.PRIDE),
    ];

    public GolferCard m_Card;
    public GolferTalk m_Talk;
    public Lettering mLevel;
    public Slider mLevelExpSlider;
    public Q4Text mLevelExpRatioText;
    public Q4Text mLevelExpPercent;
    public UI_CharacterOwnSkills m_OwnSkills;
    public UI_CharacterDetailWindow m_DetailWindow;
    public UI_CharacterProfilePanel m_CharacterProfilePanel;

    /// <summary>Shown while the golfer leads, in place of the button.</summary>
    public SceneObject mLeaderImage;
    public Q4Button mLeaderButton;

    /// <summary>Features that need the server, which guests don't have.</summary>
    public SceneObject m_Growth;
    public TickerView m_SkillAlarm;
    public TickerView m_OwnSkillAlarm;
    public TickerView m_EmoticonAlarm;
    public UI_CharacterRewardButton m_rewardButton;

    readonly List<CharacterTypeSetter> slots = [];
    LobbyStage stage;

    static eCHAR_TYPE CurrentShowingCharacter => Golfers.CurrentCharacter;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        stage = LobbyStage.Open(CurrentShowingCharacter, besideCard: true);
        stage.LookAside(CameraSideOffset);
        Object.GetAllInChildren(slots);
        foreach (CharacterTypeSetter slot in slots)
        {
            slot.Object.Active = Golfers.hasCharacterSlotFormal(slot.charType);
            slot.LeaderSelectCallback = SelectCharacter;
        }
        List<Q4Button> buttons = m_Growth.GetAllInChildren<Q4Button>(includeHidden: true);
        foreach ((string buttonName, eMENU_MODE menu) in MenuButtons)
            buttons.Find(button => button.Object.Name == buttonName)!.Object.Active = UIWindowManager.HasMenu(menu);
        ChangeData();
        m_Talk.Say(CurrentShowingCharacter);
        if (Golfers.GetHaveCharacterSlot(CurrentShowingCharacter)?.level > CharacterSlotData.FirstLevel)
            Quests.CheckTutorialStartType(eStartTutorialType.CHARACTER_LEVEL_UP);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        ChangeData();
    }

    public void SelectCharacter(eCHAR_TYPE type)
    {
        if (type == CurrentShowingCharacter) return;
        Golfers.CurrentCharacter = type;
        stage.Show(type);
        stage.ShowPride();
        SoundManager.Instance?.PlayGameSE("SE_UI_character", 1f);
        ChangeData();
        m_Talk.Say(type);
    }

    /// <summary>Updates everything about the golfer.</summary>
    public void ChangeData()
    {
        eCHAR_TYPE type = CurrentShowingCharacter;
        foreach (CharacterTypeSetter slot in slots)
        {
            slot.IsActive = slot.charType == type;
            slot.m_Level?.text = $"{Golfers.GetHaveCharacterSlot(slot.charType)?.level ?? CharacterSlotData.FirstLevel}";
        }
        m_Card.Show(type);
        CharacterSlotData? ownGolfer = Golfers.GetHaveCharacterSlot(type);
        ShowLevel(ownGolfer);
        m_OwnSkills.Show(type);
        m_DetailWindow.Show(type);
        m_CharacterProfilePanel.Show(type);
        m_Growth.Active = ownGolfer is not null;
        m_SkillAlarm.SetPath($"{type}_Skill", $"{type}_Nature");
        m_OwnSkillAlarm.SetPath($"{type}_LevelUpSkill");
        m_EmoticonAlarm.SetPath($"{type}_Emoticon");
        m_rewardButton.SetLevelupRewardButton(ownGolfer);
        LeaderButtonStatus();
    }

    void ShowLevel(CharacterSlotData? ownGolfer)
    {
        (int level, long exp) = ownGolfer is not null ? (ownGolfer.level, ownGolfer.exp) : (1, 0);
        int neededExp = CCharacterLevelData.Instance.GetCharacterMaximunExpAmountPerLevel(level);
        bool isMaxLevel = level >= CCharacterLevelData.Instance.GetCharacterMaxLevel();
        mLevel.Content = $"{level}";
        mLevelExpSlider.SetQuietly(isMaxLevel || neededExp == 0 ? 1f : Math.Clamp((float)exp / neededExp, 0f, 1f));
        mLevelExpRatioText.text = isMaxLevel ? CTextData.GetText("GOLFER_HIGHEST_LEVEL")
            : $"{CUtil.GetMoneyCommaString(exp)} / {CUtil.GetMoneyCommaString(neededExp)}";
        // rounded down: 100% would be a new level
        mLevelExpPercent.text = isMaxLevel || neededExp == 0 ? "" : $"{exp * 1000 / neededExp / 10f:0.0}%";
    }

    /// <summary>Tells whether the golfer leads already.</summary>
    public void LeaderButtonStatus()
    {
        bool isLeader = CurrentShowingCharacter == Golfers.m_leaderCharacter;
        mLeaderImage.Active = isLeader;
        mLeaderButton.Object.Active = !isLeader;
    }

    public void OnClickLeaderButton()
    {
        eCHAR_TYPE golfer = CurrentShowingCharacter;
        Windows.ShowMessagePopupConfirmReject(null, "GENERAL_GUIDE", "CHANGE_LEADER_CHARACTER", "800040",
            () => Network.GAME_REQ_LEADER_CHAR_CHANGE(golfer).Await(), "820103"); // the lobby must get the new leader
    }

    public void OnClickCharSKILL() => Windows.ShowCharacterSkillPopup(CurrentShowingCharacter);

    public void OnClickCharGear() => Windows.ChangeMenu(eMENU_MODE.GEAR);

    public void OnClickCharFittingRoom() => Windows.ChangeMenu(eMENU_MODE.FITTINGROOM_CHARACTER);

    public void OnClickToCaddieSelect() => Windows.ChangeMenu(eMENU_MODE.CADDIE);

    public void OnClickEmoticon() => Windows.ChangeMenu(eMENU_MODE.EMOTICON);

    public void OnClickCharacterScreenshot() => Windows.ChangeMenu(eMENU_MODE.CHARACTER_SCREENSHOT);

    public void OnClickShowCharacterStory() => Windows.ChangeMenu(eMENU_MODE.CHARACTER_INFO);

    public void OnClickPrides() => Windows.ChangeMenu(eMENU_MODE.PRIDE);

    public void OnClickGolfer()
    {
        stage.Greet();
        m_Talk.Say(CurrentShowingCharacter);
    }
}
