namespace Plumefrolic;

/// <summary>The golfers of the team, looked at one by one. Whoever the player likes best leads.</summary>
public sealed class UI_Character : UIMenuBase
{
    public GolferCard m_Card;
    public GolferTalk m_Talk;
    public Q4Text mLevel;
    public Slider mLevelExpSlider;

    /// <summary>Shown while the golfer leads, in place of the button.</summary>
    public SceneObject mLeaderImage;
    public Q4Button mLeaderButton;

    /// <summary>What golfers do with the server's help, which guests don't have.</summary>
    public SceneObject m_Growth;
    public SceneObject m_SkillAlarm;
    public SceneObject m_CaddieAlarm;
    public UI_CharacterRewardButton m_rewardButton;

    readonly List<CharacterTypeSetter> slots = [];
    LobbyStage stage;

    public eCHAR_TYPE CurrentShowingCharacter { get; private set; }

    static CharacterSlotManager Golfers => CharacterSlotManager.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        stage = LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: true);
        Object.GetAllBelow(slots);
        foreach (CharacterTypeSetter slot in slots)
        {
            slot.Object.Active = Golfers.hasCharacterSlotFormal(slot.charType);
            slot.LeaderSelectCallback = SelectCharacter;
        }
        CurrentShowingCharacter = Golfers.m_leaderCharacter;
        ChangeData();
        m_Talk.Say(CurrentShowingCharacter);
    }

    public void SelectCharacter(eCHAR_TYPE type)
    {
        if (type == CurrentShowingCharacter) return;
        CurrentShowingCharacter = type;
        stage.Show(type);
        SoundManager.Instance?.PlayGameSE("SE_UI_character", 1f);
        ChangeData();
        m_Talk.Say(type);
    }

    /// <summary>Shows all that there is to tell of the golfer as it is now.</summary>
    public void ChangeData()
    {
        eCHAR_TYPE type = CurrentShowingCharacter;
        foreach (CharacterTypeSetter slot in slots)
        {
            slot.IsActive = slot.charType == type;
            slot.m_News?.Active = Golfers.HasNews(slot.charType);
        }
        m_Card.Show(type);
        CharacterSlotData? own = Golfers.GetHaveCharacterSlot(type);
        (int level, long exp) = own is not null ? (own.level, own.exp) : (1, 0);
        mLevel.text = CTextData.GetTextFormat("GOLFER_LEVEL", level);
        int need = CCharacterLevelData.Instance.GetCharacterMaximunExpAmountPerLevel(level);
        mLevelExpSlider.SetQuietly(need > 0 ? Math.Clamp((float)exp / need, 0f, 1f) : 1f);
        m_Growth.Active = own is not null;
        m_CaddieAlarm.Active = Golfers.IsCaddieNotification;
        m_SkillAlarm.Active = CharacterSkillManager.Instance.CanLearnAny(type);
        m_rewardButton.SetLevelupRewardButton(own);
        LeaderButtonStatus();
    }

    /// <summary>Tells whether the golfer leads already.</summary>
    public void LeaderButtonStatus()
    {
        bool leads = CurrentShowingCharacter == Golfers.m_leaderCharacter;
        mLeaderImage.Active = leads;
        mLeaderButton.Object.Active = !leads;
    }

    public void OnClickLeaderButton() => CNetwork.Instance.GAME_REQ_LEADER_CHAR_CHANGE(CurrentShowingCharacter);

    public void OnClickCharSKILL() => UIWindowManager.Instance?.ShowCharacterSkillPopup(CurrentShowingCharacter);

    public void OnClickToCaddieSelect() =>
        UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.CADDIE, new Metadata { { "charType", CurrentShowingCharacter } });

    public void OnClickGolfer()
    {
        stage.Greet();
        m_Talk.Say(CurrentShowingCharacter);
    }
}
