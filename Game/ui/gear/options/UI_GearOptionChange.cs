namespace Plumefrolic;

/// <summary>Shows the random bonus, the levels and the fitting of a piece before the player decides to change them.</summary>
public sealed class UI_GearOptionChange : UIPopupBase
{
    public UI_GearFace m_Gear;

    /// <summary>The stats that each of the first tickets changes.</summary>
    public UI_GearStatLine[] m_Stats;
    public Q4Text[] m_Luck;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData gear = GearOptions.SelectedGear;
        m_Gear.SetData(gear);
        for (int i = 0; i < m_Stats.Length; i++)
        {
            m_Stats[i].Show(GearOptions.GetChangedStats(gear, GearOptions.Tickets[i]));
            m_Luck[i].text = GearText.RandomTotal(gear, GearOptions.Tickets[i]);
        }
    }

    public void OnClickSelect()
    {
        OnClose();
        UIWindowManager.Instance?.ShowPopupGearOptionSelect();
    }
}
