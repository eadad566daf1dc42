namespace Plumefrolic;

/// <summary>A clan and its place among all.</summary>
public sealed class UI_ClanRankingSlot : InfinityCell<ClanModel>
{
    static readonly Color[] Medals = [new(1f, 0.78f, 0.21f), new(0.79f, 0.84f, 0.86f), new(0.88f, 0.63f, 0.44f)];

    static readonly Color Plain = new(0.84f, 0.85f, 0.82f);

    public UIClanInspector uiForm;
    public Lettering rankText;
    public Leaf m_Medal;
    public SceneObject m_Own;

    ClanModel clan;

    protected override void Show(ClanModel entry)
    {
        clan = entry;
        Object.Name = $"Ranked{entry.uniqueId}";
        uiForm.SetClan(entry);
        rankText.Content = $"{entry.rank}";
        m_Medal.Face = entry.rank <= Medals.Length ? Medals[entry.rank - 1] : Plain;
        m_Own.Active = Clans.IsMine(entry);
    }

    public void OnTouchSelect() => UIWindowManager.Instance?.ShowClanJoinPopup(clan.uniqueId);
}
