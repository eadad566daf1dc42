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

    internal void Show(CaddieStatBreakdown figures, int remaining)
    {
        m_Own.Active = figures.IsOwn;
        m_CaddieValue.text = $"{figures.Kept + figures.Placed}";
        m_Minus.Interactable = figures.Placed > 0;
        m_Plus.Interactable = remaining > 0;
        m_CharacterValue.text = $"{figures.Golfer}";
        m_BuffValue.text = figures.Buffs > 0 ? $"+{figures.Buffs}" : "-";
        m_Total.Content = $"{figures.Kept + figures.Placed + figures.Golfer + figures.Buffs}";
    }

    public void OnPlus() => placed?.Invoke(stat, 1);

    public void OnMinus() => placed?.Invoke(stat, -1);
}
