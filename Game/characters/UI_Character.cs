namespace Plumefrolic;

/// <summary>The golfers of the team, looked at one by one. Whoever the player likes best leads.</summary>
public sealed class UI_Character : UIMenuBase
{
    public GolferCard m_Card;
    public Q4Text mLevel;
    public Slider mLevelExpSlider;

    /// <summary>Shown while the golfer leads, in place of the button.</summary>
    public SceneObject mLeaderImage;
    public Q4Button mLeaderButton;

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
        ShowData(Golfers.m_leaderCharacter);
    }

    public void SelectCharacter(eCHAR_TYPE type)
    {
        if (type == CurrentShowingCharacter) return;
        stage.Show(type);
        SoundManager.Instance?.PlayGameSE("SE_UI_character", 1f);
        ShowData(type);
    }

    void ShowData(eCHAR_TYPE type)
    {
        CurrentShowingCharacter = type;
        foreach (CharacterTypeSetter slot in slots) slot.IsActive = slot.charType == type;
        m_Card.Show(type);
        (int level, long exp) = Golfers.GetHaveCharacterSlot(type) is { } own ? (own.level, own.exp) : (1, 0);
        mLevel.text = CTextData.GetTextFormat("GOLFER_LEVEL", level);
        int need = CCharacterLevelData.Instance.GetCharacterMaximunExpAmountPerLevel(level);
        mLevelExpSlider.SetQuietly(need > 0 ? Math.Clamp((float)exp / need, 0f, 1f) : 1f);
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
}
