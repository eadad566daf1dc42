namespace Plumefrolic;

/// <summary>A clan that the player can join.</summary>
public sealed class UI_ClanSearchSlot : InfinityCell<ClanModel>
{
    public UIClanInspector uiForm;

    ClanModel clan;

    protected override void Show(ClanModel entry)
    {
        clan = entry;
        Object.Name = $"Clan{entry.uniqueId}";
        uiForm.SetClan(entry);
    }

    public void OnClickClan() => UIWindowManager.Instance?.ShowClanJoinPopup(clan.uniqueId);
}
