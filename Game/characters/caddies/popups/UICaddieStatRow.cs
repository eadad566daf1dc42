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
    Action<eABILITY_TYPE, int>? pointsChangedCallback;

    public void Init(eABILITY_TYPE shownStat, Action<eABILITY_TYPE, int> onPointsChanged)
    {
        (stat, pointsChangedCallback) = (shownStat, onPointsChanged);
        (m_Minus.Object.Name, m_Plus.Object.Name) = ($"Minus{(int)shownStat}", $"Plus{(int)shownStat}");
        m_Name.TextKey = CharacterStats.GetNameKey(shownStat);
    }

    internal void Show(CaddieStatBreakdown breakdown, int remainingPoints)
    {
        m_Own.Active = breakdown.IsCaddieStat;
        m_CaddieValue.text = $"{breakdown.AssignedPoints + breakdown.AddedPoints}";
        m_Minus.Interactable = breakdown.AddedPoints > 0;
        m_Plus.Interactable = remainingPoints > 0;
        m_CharacterValue.text = $"{breakdown.GolferPoints}";
        m_BuffValue.text = breakdown.BuffPoints > 0 ? $"+{breakdown.BuffPoints}" : "-";
        m_Total.Content = $"{breakdown.AssignedPoints + breakdown.AddedPoints + breakdown.GolferPoints + breakdown.BuffPoints}";
    }

    public void OnPlus() => pointsChangedCallback?.Invoke(stat, 1);

    public void OnMinus() => pointsChangedCallback?.Invoke(stat, -1);
}
