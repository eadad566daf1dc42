namespace Plumefrolic;

/// <summary>The order of items in the bag, which is saved on the device.</summary>
public sealed class UI_GearSort : Component
{
    public Toggle m_ToggleDescendingType1;
    public Toggle m_ToggleAscendingType1;
    public Toggle m_TogglePerformanceType1;
    public Toggle m_ToggleRankType1;

    public Action? Changed { get; set; }

    public void SetData()
    {
        (InventoryManager.IsSortDescending ? m_ToggleDescendingType1 : m_ToggleAscendingType1).SetQuietly(true);
        (InventoryManager.SortType == eGEAR_SORT.RANK ? m_ToggleRankType1 : m_TogglePerformanceType1).SetQuietly(true);
    }

    /// <summary>Closes the panel after each choice, so that its effect is visible.</summary>
    public void SetSortType(bool isOn)
    {
        if (!isOn) return;
        InventoryManager.IsSortDescending = m_ToggleDescendingType1.IsOn;
        InventoryManager.SortType = m_ToggleRankType1.IsOn ? eGEAR_SORT.RANK : eGEAR_SORT.PERFORMANCE;
        Object.Active = false;
        Changed?.Invoke();
    }
}
