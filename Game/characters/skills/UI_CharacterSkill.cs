namespace Plumefrolic;

/// <summary>All that a golfer can learn: by training, by nature, and what only this golfer can do.</summary>
public sealed class UI_CharacterSkill : UIPopupBase
{
    public Image m_Face;
    public Q4Text m_Name;
    public Q4Text m_skillPointCount;
    public Q4Text m_naturePointCount;
    public UIRect m_Tree;
    public UIRect m_Own;
    public UIRect m_Nature;
    public UI_CharacterSkillDetail m_Detail;
    public Q4Button m_ResetTree;
    public Q4Button m_ResetNature;

    eCHAR_TYPE m_charType;
    CharacterSkillData? chosen;

    static CharacterSkillManager Skills => CharacterSkillManager.Instance;

    static CharacterSlotManager Golfers => CharacterSlotManager.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_charType = metadata.Get("characterIndex", Golfers.m_leaderCharacter);
        Refresh();
    }

    public void Refresh()
    {
        if (Golfers.GetHaveCharacterSlot(m_charType) is not { } golfer) return;
        UIUtil.ChangeSprite("Icons/", golfer.icon, m_Face);
        m_Name.TextKey = golfer.name;
        m_skillPointCount.text = CTextData.GetTextFormat("GOLFER_SKILL_POINTS", golfer.skillPoint);
        m_naturePointCount.text = CTextData.GetTextFormat("GOLFER_NATURE_POINTS", golfer.naturePoint);
        Fill(m_Tree, Skills.GetSkillTree(m_charType).Select(place => place.group_idx));
        Fill(m_Own, Skills.GetDefaultSkills(m_charType).Select(own => own.skillGroup));
        Fill(m_Nature, Skills.GetNatureSkills(m_charType).Select(side => side.group_idx));
        m_Detail.Show(m_charType, chosen);
        m_ResetTree.Interactable = Golfers.GetUsedPoints(m_charType, eCHAR_POINT.SKILL) > 0;
        m_ResetNature.Interactable = Golfers.GetUsedPoints(m_charType, eCHAR_POINT.NATURE) > 0;
    }

    void Fill(UIRect layout, IEnumerable<int> groups)
    {
        List<CharacterSkillData> skills = [.. groups.Select(Skills.GetSkillByCharGroup).OfType<CharacterSkillData>()];
        List<UI_CharacterSkillIcon> icons = UIUtil.ResizeChildren<UI_CharacterSkillIcon>(layout, skills.Count);
        for (int i = 0; i < skills.Count; i++) icons[i].Init(m_charType, skills[i], skills[i] == chosen, Choose);
    }

    void Choose(CharacterSkillData skill)
    {
        chosen = skill;
        Refresh();
    }

    public void OnClickResetTree() => AskReset(eSKILL_RESET_TYPE.SKILL_TREE, eCHAR_POINT.SKILL);

    public void OnClickResetNature() => AskReset(eSKILL_RESET_TYPE.NATURE, eCHAR_POINT.NATURE);

    void AskReset(eSKILL_RESET_TYPE type, eCHAR_POINT points)
    {
        if (Skills.GetResetTableData(type, eSKILL_RESET_TYPE_SUB.RESET) is not { } price) return;
        int tickets = InventoryManager.Instance.GetHaveTicketCount(price.costID);
        if (tickets < price.costCount)
        {
            UIWindowManager.Instance?.ShowInstancePopup("GOLFER_SKILL_NO_TICKET");
            return;
        }
        UIWindowManager.Instance?.ShowMessagePopupWithClose(CTextData.GetTextFormat("GOLFER_SKILL_FORGET_ASK",
            Golfers.GetUsedPoints(m_charType, points), price.costCount, tickets), CTextData.GetText("GOLFER_SKILL_FORGET"),
            () => CNetwork.Instance.GAME_REQ_CHAR_SKILL_RESET(m_charType, type, eSKILL_RESET_TYPE_SUB.RESET));
    }
}
