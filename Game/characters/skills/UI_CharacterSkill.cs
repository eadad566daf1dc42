namespace Plumefrolic;

/// <summary>A golfer's skills: those that are learned step by step through training, and random ones that belong to its nature.</summary>
public sealed class UI_CharacterSkill : UIPopupBase
{
    const int NatureTab = 1;

    public Q4Text m_Name;
    public UITabs m_Tabs;
    public SceneObject m_TrainingNews;
    public SceneObject m_NatureNews;
    public Image m_PointIcon;
    public Lettering m_skillPointCount;
    public Q4Text m_PointsWord;
    public UIRect m_Tree;
    public UIRect m_Nature;
    public UI_CharacterSkillDetail m_Detail;
    public UI_CharacterSkillSpeciality m_Speciality;

    /// <summary>Covers the button when there is nothing to reset, and explains this.</summary>
    public SceneObject m_NothingToForget;
    public Q4Button m_Reset;

    readonly List<CharacterTypeSetter> golferTabs = [];
    CharacterSkillData? selectedSkill;

    public eCHAR_TYPE charType { get; private set; }

    eCHAR_POINT ShownPointKind => m_Tabs.Current == NatureTab ? eCHAR_POINT.NATURE : eCHAR_POINT.SKILL;

    /// <param name="metadata">Contains the golfer as "characterIndex".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        FirstVisits.MarkVisited(FirstVisits.Skills);
        Object.GetAllInChildren(golferTabs);
        foreach (CharacterTypeSetter tab in golferTabs)
        {
            tab.Object.Active = Golfers.hasCharacterSlot(tab.charType);
            tab.LeaderSelectCallback = ShowCharacterSkill;
        }
        eCHAR_TYPE initialGolfer = metadata.Get("characterIndex", Golfers.m_leaderCharacter);
        if (!Skills.CanTrain(initialGolfer, eCHAR_POINT.SKILL) && Skills.CanTrain(initialGolfer, eCHAR_POINT.NATURE))
            m_Tabs.Current = NatureTab;
        ShowCharacterSkill(initialGolfer);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }

    /// <summary>Shows a golfer's skills, with none selected.</summary>
    public void ShowCharacterSkill(eCHAR_TYPE golfer)
    {
        (charType, selectedSkill) = (golfer, null);
        Refresh();
    }

    public void OnClickTab(int tab) => ShowCharacterSkill(charType);

    public void Refresh()
    {
        if (Golfers.GetHaveCharacterSlot(charType) is not { } golfer || m_Speciality.IsDrawing) return;
        bool isNature = m_Tabs.Current == NatureTab;
        foreach (CharacterTypeSetter tab in golferTabs)
        {
            tab.IsActive = tab.charType == charType;
            tab.m_News?.Active = Skills.CanTrain(tab.charType, ShownPointKind);
            tab.m_Level?.text = $"{Golfers.GetHaveCharacterSlot(tab.charType)?.level}";
        }
        m_Name.TextKey = golfer.name;
        m_TrainingNews.Active = Skills.CanTrain(charType, eCHAR_POINT.SKILL);
        m_NatureNews.Active = Skills.CanTrain(charType, eCHAR_POINT.NATURE);
        UIUtil.ChangeSprite("Icons/", isNature ? "nature-point" : "skill-point", m_PointIcon);
        int points = isNature ? golfer.naturePoint : golfer.skillPoint;
        m_skillPointCount.Content = $"{points}";
        m_PointsWord.text = CTextData.GetTextFormat("GOLFER_POINTS", points);
        (m_Tree.Object.Active, m_Nature.Object.Active) = (!isNature, isNature);
        FillIcons(m_Tree, Skills.GetSkillTree(charType).Select(static treeSlot => treeSlot.group_idx));
        List<UI_CharacterSkillIcon> natureIcons = FillIcons(m_Nature,
            Skills.GetNatureSkills(charType).Select(static natureSkill => natureSkill.group_idx));
        m_Detail.Object.Active = !isNature || selectedSkill is not null;
        m_Speciality.Object.Active = isNature;
        m_Speciality.m_Wind.Active = selectedSkill is null;
        m_Detail.Show(charType, selectedSkill);
        m_Speciality.Show(charType, natureIcons);
        m_Reset.Interactable = Golfers.GetUsedPoints(charType, ShownPointKind) > 0;
        m_NothingToForget.Active = !m_Reset.Interactable;
    }

    List<UI_CharacterSkillIcon> FillIcons(UIRect layout, IEnumerable<int> groups)
    {
        List<CharacterSkillData> skills = [.. Skills.GetSkillsByCharGroup(groups)];
        List<UI_CharacterSkillIcon> icons = UIUtil.ResizeChildren<UI_CharacterSkillIcon>(layout, skills.Count);
        for (int i = 0; i < skills.Count; i++) icons[i].Init(charType, skills[i], skills[i] == selectedSkill, ToggleSelection);
        return icons[..skills.Count];
    }

    /// <summary>A second touch lets go of a skill again.</summary>
    void ToggleSelection(CharacterSkillData skill)
    {
        selectedSkill = selectedSkill == skill ? null : skill;
        Refresh();
    }

    /// <summary>The draw doesn't depend on the selected skill.</summary>
    public void OnClickBlow()
    {
        ShowCharacterSkill(charType);
        m_Speciality.StartDraw();
    }

    public void OnClickNothingToForget() => UIWindowManager.Instance?.ShowInstancePopup("RESET_CHARACTER_SKILL_TEXT_18");

    public void OnClickReturnPoint()
    {
        if (m_Tabs.Current == NatureTab) UIWindowManager.Instance?.ShowCharacterSkillNatureResetSelectPopup(charType);
        else if (Skills.GetResetTableData(eSKILL_RESET_TYPE.SKILL_TREE, eSKILL_RESET_TYPE_SUB.RESET) is { } price)
            UIWindowManager.Instance?.ShowCharacterSkillResetConfirmPopup(charType, price,
                Golfers.GetUsedPoints(charType, eCHAR_POINT.SKILL));
    }
}
