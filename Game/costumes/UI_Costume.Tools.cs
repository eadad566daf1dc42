namespace Plumefrolic;

/// <content>Two additional uses of the list: locking pieces so that they can't be used up, and upgrading them.</content>
public sealed partial class UI_Costume
{
    [Optional] public SceneObject? m_LockPanel;
    [Optional] public UI_CostumeUpgradePanel? m_costumeUpgradePanel;

    /// <summary>The space between the list and the panel below it, plus the panel's own distance from the edge.</summary>
    const float PanelGap = 22f;

    /// <summary>Pieces whose lock the player has changed. The server gets all changes at once.</summary>
    readonly HashSet<long> changedLocks = [];

    public bool LockMode { get; private set; }

    public bool UpgradeMode { get; private set; }

    public bool IsLocked(UI_EquipCostumeData entry) =>
        entry.Owned is { } ownedItem && ownedItem.is_lock != 0 != changedLocks.Contains(Inventory.GetServerUniqueId(ownedItem.server_idx));

    /// <returns>Whether the touch was meant for a tool instead of wearing the piece.</returns>
    bool UseTool(UI_EquipCostumeData entry)
    {
        if (LockMode && Inventory.GetServerUniqueId(entry.Owned!.server_idx) is var id && !changedLocks.Remove(id)) changedLocks.Add(id);
        if (UpgradeMode) m_costumeUpgradePanel?.SetUI(entry);
        if (LockMode || UpgradeMode) ShowOutfit();
        return LockMode || UpgradeMode;
    }

    public void OnClickLockPanelOpen() => OpenTool(isLockTool: true);

    public void OnClickUpgradePanelOpen() => OpenTool(isLockTool: false);

    /// <summary>Opens a tool, or closes it if it is already open. Pieces that are only tried on are taken off first.</summary>
    void OpenTool(bool isLockTool)
    {
        if (isLockTool ? LockMode : UpgradeMode)
        {
            if (isLockTool) OnClickLockPanelClose();
            else OnClickUpgradePanelClose();
            return;
        }
        if (LockMode) SendLocks();
        OnClickRevertFashion();
        (LockMode, UpgradeMode) = (isLockTool, !isLockTool);
        ShowTools();
        Show(resetPosition: true);
    }

    public void OnClickLockPanelClose()
    {
        if (!LockMode) return;
        SendLocks();
        CloseTools();
        Show(resetPosition: true);
    }

    /// <returns>Whether a tool was open.</returns>
    public bool CloseOpenTool()
    {
        bool wasOpen = LockMode || UpgradeMode;
        OnClickLockPanelClose();
        OnClickUpgradePanelClose();
        return wasOpen;
    }

    void SendLocks()
    {
        if (changedLocks.Count == 0) return;
        List<long> lockIds = [.. changedLocks];
        changedLocks.Clear(); // each request toggles the locks, so none may be sent twice
        Network.GAME_REQ_COSTUME_LOCK(lockIds).Await(Refresh, Refresh);
    }

    public void OnClickUpgradePanelClose()
    {
        if (!UpgradeMode) return;
        CloseTools();
        Outfit.Reset();
        Show(resetPosition: true);
    }

    void CloseTools()
    {
        LockMode = UpgradeMode = false;
        ShowTools();
    }

    void ShowTools()
    {
        m_bottomBuyPanel.Active = !LockMode && !UpgradeMode && !IsPreview;
        m_LockPanel?.Active = LockMode;
        m_costumeUpgradePanel?.Object.Active = UpgradeMode;
        float panelHeight = IsPreview ? -PanelGap : (UpgradeMode ? m_costumeUpgradePanel!.Rect : m_bottomBuyPanel.Rect).Size.Y;
        m_List.Rect.OffsetMin = m_List.Rect.OffsetMin with { Y = panelHeight + PanelGap }; // so that its last row isn't hidden behind them
    }

    /// <summary>Sends the changed locks when the menu closes.</summary>
    protected override void OnDisabled()
    {
        if (changedLocks.Count > 0) Network.GAME_REQ_COSTUME_LOCK([.. changedLocks]);
        changedLocks.Clear();
    }
}
