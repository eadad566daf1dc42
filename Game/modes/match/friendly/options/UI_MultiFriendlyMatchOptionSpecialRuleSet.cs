namespace Plumefrolic;

/// <summary>Special rules that belong together: one of them counts, or as many as the room allows.</summary>
public sealed class UI_MultiFriendlyMatchOptionSpecialRuleSet : Component
{
    public UIRect m_ItemPool;
    public ToggleGroup m_ToggleGroup;

    /// <summary>Called with the rule that has just been chosen.</summary>
    public Action<UI_MultiFriendlyMatchOptionSpecialRuleItem>? Chosen { get; set; }

    eSPECIAL_RULE_SELECT_STATE m_State;
    List<UI_MultiFriendlyMatchOptionSpecialRuleItem> m_ItemList = [];

    /// <summary>If the rules exclude each other and none is chosen, the first one is.</summary>
    public void Init(eSPECIAL_RULE_SELECT_STATE state, IReadOnlyList<int> specialRuleIDList, IReadOnlyCollection<int> savedRuleIDList)
    {
        m_State = state;
        InGameSpecialRuleData[] rules =
            [.. specialRuleIDList.Select(SpecialRules.GetSpecialRuleDataByIndex).OfType<InGameSpecialRuleData>()];
        m_ItemList = UIUtil.ResizeChildren<UI_MultiFriendlyMatchOptionSpecialRuleItem>(m_ItemPool, rules.Length)[..rules.Length];
        bool isRadio = state == eSPECIAL_RULE_SELECT_STATE.RADIO;
        int chosen = Math.Max(0, Array.FindLastIndex(rules, rule => savedRuleIDList.Contains(rule.indexID)));
        for (int i = 0; i < rules.Length; i++)
            m_ItemList[i].Init(rules[i], isRadio ? i == chosen : savedRuleIDList.Contains(rules[i].indexID), isRadio ? m_ToggleGroup : null,
                OnClickCheckBox);
    }

    void OnClickCheckBox(UI_MultiFriendlyMatchOptionSpecialRuleItem item)
    {
        int max = FriendlyMatches.RoomSettingSpecialRuleMaxCount;
        if (m_State == eSPECIAL_RULE_SELECT_STATE.RADIO
            || m_ItemList.Count(static rule => rule.IsOn()) - GetConflicting(item.Matter, item).Count() <= max)
        {
            Chosen?.Invoke(item);
            return;
        }
        UIWindowManager.Instance?.ShowInstancePopupText(CTextData.GetTextFormat("FRIENDLY_MATCH_001", max));
        item.SetSelect(false);
    }

    IEnumerable<UI_MultiFriendlyMatchOptionSpecialRuleItem> GetConflicting(eROOM_MATTER matter,
        UI_MultiFriendlyMatchOptionSpecialRuleItem? latest) =>
        m_ItemList.Where(rule => rule != latest && rule.IsOn() && matter != eROOM_MATTER.NONE && rule.Matter == matter);

    /// <summary>If the rules exclude each other, the first one is chosen again.</summary>
    /// <param name="latest">The rule that stays; null if the latest setting isn't a rule.</param>
    /// <returns>Whether any was chosen.</returns>
    public bool DeselectConflicting(eROOM_MATTER matter, UI_MultiFriendlyMatchOptionSpecialRuleItem? latest)
    {
        UI_MultiFriendlyMatchOptionSpecialRuleItem[] conflicting = [.. GetConflicting(matter, latest)];
        if (conflicting.Length == 0) return false;
        if (m_State == eSPECIAL_RULE_SELECT_STATE.RADIO) m_ItemList[0].SetSelect(true);
        foreach (UI_MultiFriendlyMatchOptionSpecialRuleItem rule in conflicting) rule.SetSelect(false);
        return true;
    }

    public List<int> GetSelectedSpecialRuleIDList() =>
        [.. m_ItemList.Where(static item => item.IsOn()).Select(static item => item.GetSpecialRuleID())];
}
