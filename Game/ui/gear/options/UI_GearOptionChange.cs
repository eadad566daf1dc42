namespace Plumefrolic;

/// <summary>What luck, levels and fitting have added to a piece, before the player thinks of changing that.</summary>
public sealed class UI_GearOptionChange : UIPopupBase
{
    public UI_GearFace m_Gear;

    /// <summary>In the order of the first tickets.</summary>
    public UI_GearStatLine[] m_Stats;
    public Q4Text[] m_Luck;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        ServerItemData gear = GearOptions.Gear;
        m_Gear.SetData(gear);
        short[][] parts = [gear.gear_rank_abt, gear.gear_enchant_abt, gear.gear_fitting_abt];
        for (int i = 0; i < parts.Length; i++)
        {
            m_Stats[i].Show([.. parts[i].Select(static stat => (int)stat)]);
            m_Luck[i].text = GearWords.Luck(gear, GearOptions.Tickets[i]);
        }
    }

    public void OnClickSelect()
    {
        OnClose();
        UIWindowManager.Instance?.ShowPopupGearOptionSelect();
    }
}
