namespace Plumefrolic;

/// <summary>A clan in the ranking. Clicking shows or hides the button that opens it.</summary>
public sealed class UI_ClanRankingSlot : InfinityCell<ClanModel>
{
    public UIClanInspector uiForm;
    public Lettering rankText;
    public Image m_Medal;
    public SceneObject m_Own;
    public SceneObject infoRoot;

    ClanModel clan;

    protected override void Show(ClanModel entry)
    {
        clan = entry;
        Object.Name = $"Ranked{entry.uniqueId}";
        uiForm.SetClan(entry);
        RankMedal.Show(entry.rank, m_Medal, rankText.Object);
        rankText.Content = $"{entry.rank}";
        m_Own.Active = Clans.IsMine(entry);
        UpdateDetails();
    }

    protected override void UpdateDetails() => infoRoot.Active = ShowsDetailsOf(clan.uniqueId);

    public void OnTouchSelect() => ToggleDetailsOf(clan.uniqueId);

    public void OnOpenInfo()
    {
        OnTouchSelect();
        UIWindowManager.Instance?.ShowClanJoinPopup(clan.uniqueId);
    }
}
