namespace Plumefrolic;

/// <summary>Each golfer's strength, gear, caddie and own skills.</summary>
public sealed class UI_ProfileCharacterInfoPanel : UIProfileGolferPage
{
    /// <summary>The value at which a bar is full.</summary>
    const float MaxStat = 450f;

    public UIRect m_Golfers;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Slider[] m_statSliders;
    public Q4Text[] m_statTexts;
    public Q4Text m_overall;
    public SceneObject mMatchCaddieObject;
    public Image mMatchCaddieImage;
    public Q4Text m_CaddieName;
    public Q4Text m_CaddieNote;
    public UIRect m_CharacterSkillSlots;

    /// <summary>In the order of the bag.</summary>
    public UI_ProfileGear[] m_Gear;

    protected override void Show(ProfileGolfer golfer)
    {
        List<UI_ProfileGolferTab> tabs = UIUtil.ResizeChildren<UI_ProfileGolferTab>(m_Golfers.Transform, Profile.Golfers.Count);
        foreach ((int index, ProfileGolfer tabGolfer) in Profile.Golfers.Values.Index())
            tabs[index].Show(tabGolfer, tabGolfer.Type == golfer.Type, Choose);
        for (int stat = 0; stat < m_statTexts.Length; stat++)
        {
            m_statTexts[stat].text = GearText.Points(golfer.Stats[stat]);
            m_statSliders[stat].SetQuietly(golfer.Stats[stat] / (MaxStat * CharacterStats.Point));
        }
        m_overall.text = CTextData.GetTextFormat("GOLFER_OVERALL", AbilityStats.Overall(golfer.Stats));
        ShowCaddie(golfer);
        ShowSkills(golfer);
        for (int i = 0; i < m_Gear.Length; i++)
            if (golfer.ServerProfile is { } serverProfile) m_Gear[i].SetTabFriendEquipImage(serverProfile, ITEM_TYPE.WOOD + i);
            else m_Gear[i].SetTabPlayerEquipImage(golfer.Type, ITEM_TYPE.WOOD + i);
    }

    void ShowCaddie(ProfileGolfer golfer)
    {
        CCaddie? caddie = CCaddieData.Instance.GetCaddie(golfer.Deck.caddie);
        mMatchCaddieObject.Active = caddie is not null;
        if (caddie is null) return;
        UIUtil.ChangeSprite("Icons/", $"caddie-{golfer.Deck.caddie}", mMatchCaddieImage);
        m_CaddieName.TextKey = caddie.name;
        m_CaddieNote.text = CTextData.GetTextFormat("PROFILE_WALKS_WITH", CUtil.GetCharacterName(golfer.Type));
    }

    /// <summary>Shows the golfer's own skills.</summary>
    void ShowSkills(ProfileGolfer golfer)
    {
        List<CharacterSkillData> ownSkills =
            [.. Skills.GetSkillsByCharGroup(Skills.GetDefaultSkills(golfer.Type).Select(static row => row.skillGroup))];
        List<UI_CharacterSkillSlotProfile> slots =
            UIUtil.ResizeChildren<UI_CharacterSkillSlotProfile>(m_CharacterSkillSlots.Transform, ownSkills.Count);
        for (int i = 0; i < ownSkills.Count; i++) slots[i].Init(ownSkills[i], golfer.HasLearned(ownSkills[i]));
    }
}
