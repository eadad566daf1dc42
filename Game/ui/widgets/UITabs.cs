namespace Plumefrolic;

/// <summary>A row of tabs, one of which is always selected, and the panels that they open.</summary>
public sealed class UITabs : Component
{
    public Toggle[] m_Tabs = [];

    /// <summary>One for each tab, or none at all.</summary>
    [Optional] public SceneObject[] m_Panels = [];

    /// <summary>Raised with the index of the tab that the player has selected.</summary>
    public UIEvent<int> Chosen = new();

    /// <summary>The selected tab. Setting it doesn't raise <see cref="Chosen"/>.</summary>
    public int Current
    {
        get => Math.Max(0, Array.FindIndex(m_Tabs, static tab => tab.IsOn));
        set
        {
            m_Tabs[value].SetQuietly(true);
            foreach (Toggle other in m_Tabs) // their group only connects them once they are shown
                if (other != m_Tabs[value]) other.SetQuietly(false);
            ShowPanel(value);
        }
    }

    /// <summary>Deselects all tabs, so that the player must choose.</summary>
    public void DeselectAll()
    {
        ToggleGroup group = Object.GetOrAdd<ToggleGroup>();
        group.AllowNone = true;
        foreach (Toggle tab in m_Tabs) tab.SetQuietly(false);
        group.AllowNone = false;
    }

    /// <summary>Hides some tabs. If the selected one is hidden, the first visible one is selected.</summary>
    public void SetVisibleTabs(Func<int, bool> isVisible)
    {
        for (int i = 0; i < m_Tabs.Length; i++) m_Tabs[i].Object.Active = isVisible(i);
        if (!isVisible(Current) && Array.FindIndex(m_Tabs, static tab => tab.Object.Active) is >= 0 and var first) Current = first;
    }

    protected override void OnCreated()
    {
        ToggleGroup group = Object.GetOrAdd<ToggleGroup>();
        for (int i = 0; i < m_Tabs.Length; i++)
        {
            int number = i;
            m_Tabs[i].Group = group;
            m_Tabs[i].Changed.Add(isOn =>
            {
                if (isOn) OnTabSelected(number);
            });
        }
        Current = Current;
    }

    void OnTabSelected(int tab)
    {
        ShowPanel(tab);
        Chosen.Raise(tab);
    }

    void ShowPanel(int tab)
    {
        if (m_Panels.Length > 0) UIUtil.ShowOnly(m_Panels, tab);
    }
}
