namespace Plumefrolic;

/// <summary>A stat with what the caddie, a golfer and treats give to it. Only two belong to each caddie.</summary>
public sealed class UICaddieStatRow : Component
{
    public SceneObject m_Own;
    public Q4Text m_Name;
    public Q4Text m_CaddieValue;
    public Q4Button m_Minus;
    public Q4Button m_Plus;
    public Q4Text m_CharacterValue;
    public Q4Text m_BuffValue;
    public Lettering m_Total;

    eABILITY_TYPE stat;
    Action<eABILITY_TYPE, int>? placed;

    public void Init(eABILITY_TYPE shown, Action<eABILITY_TYPE, int> onPlaced)
    {
        (stat, placed) = (shown, onPlaced);
        (m_Minus.Object.Name, m_Plus.Object.Name) = ($"Minus{(int)shown}", $"Plus{(int)shown}");
        m_Name.TextKey = CharacterStats.NameOf(shown);
    }

    internal void Show(CaddieStatBreakdown breakdown, int remaining)
    {
        m_Own.Active = breakdown.IsOwn;
        m_CaddieValue.text = $"{breakdown.Kept + breakdown.Placed}";
        m_Minus.Interactable = breakdown.Placed > 0;
        m_Plus.Interactable = remaining > 0;
        m_CharacterValue.text = $"{breakdown.Golfer}";
        m_BuffValue.text = breakdown.Buffs > 0 ? $"+{breakdown.Buffs}" : "-";
        m_Total.Content = $"{breakdown.Kept + breakdown.Placed + breakdown.Golfer + breakdown.Buffs}";
    }

    public void OnPlus() => placed?.Invoke(stat, 1);

    public void OnMinus() => placed?.Invoke(stat, -1);
}
