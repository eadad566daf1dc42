namespace Plumefrolic;

/// <summary>A new player meets the golfers and picks the one that leads the team.</summary>
public sealed class UILeaderSelect : UIMenuBase
{
    public GolferCard m_Card;
    public Q4Text m_difficultyText;
    public LeaderSkillIcon m_activeSkillIcon;
    public GolferTalk m_Talk;

    readonly List<CharacterTypeSetter> characterTypeSetterList = [];
    LobbyStage stage;

    static CharacterSlotManager Slots => CharacterSlotManager.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        stage = LobbyStage.Open(Slots.m_leaderCharacter, besideCard: true);
        Object.GetAllBelow(characterTypeSetterList);
        foreach (CharacterTypeSetter setter in characterTypeSetterList)
        {
            setter.Object.Active = Slots.GetSlotInfo(setter.charType) is not null;
            setter.LeaderSelectCallback = ChangeLeader;
        }
        ShowLeader(Slots.m_leaderCharacter);
    }

    void ChangeLeader(eCHAR_TYPE type)
    {
        if (type == Slots.m_leaderCharacter) return;
        Slots.m_leaderCharacter = type;
        stage.Show(type);
        stage.Greet();
        ShowLeader(type);
    }

    void ShowLeader(eCHAR_TYPE type)
    {
        foreach (CharacterTypeSetter setter in characterTypeSetterList) setter.IsActive = setter.charType == type;
        m_Card.Show(type);
        m_difficultyText.TextKey = CharacterSkillManager.Instance.GetCharacterData(type)?.control_textKey ?? "";
        m_activeSkillIcon.Show(type);
        m_Talk.Say(type);
    }

    void OnClickConfirm() => UIWindowManager.Instance?.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_TeamNameSetting");
}
