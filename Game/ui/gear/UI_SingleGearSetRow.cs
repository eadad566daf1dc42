namespace Plumefrolic;

/// <summary>A line of gear that can be chosen, and what it gives.</summary>
public sealed class UI_SingleGearSetRow : Component
{
    public Q4Text m_Name;
    public Q4Text m_Ability;

    Action<int>? chosen;
    int set;

    public void Show(GearSetItemData line, Action<int> onChosen)
    {
        (set, chosen) = (line.idx, onChosen);
        m_Name.TextKey = line.name;
        m_Ability.text = string.Join(' ', line.GetTotalAbilityList().Select(static ability => ability.GetDescStr()));
    }

    public void OnClickSet() => chosen?.Invoke(set);
}
