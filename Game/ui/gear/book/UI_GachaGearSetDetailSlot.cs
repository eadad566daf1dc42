namespace Plumefrolic;

/// <summary>A piece of a gear set, with its stats.</summary>
public sealed class UI_GachaGearSetDetailSlot : Component
{
    public Image m_Image;
    public Q4Text m_Name;

    /// <summary>Power, control and impact.</summary>
    public Q4Text[] m_stat;

    public static int[] GetStats(ItemData piece) => [piece.gearInfo.power, piece.gearInfo.control, piece.gearInfo.impact];

    public void Init(ItemData piece)
    {
        UIUtil.ShowPicture(piece.path, m_Image);
        m_Name.TextKey = piece.name;
        int[] stats = GetStats(piece);
        for (int i = 0; i < m_stat.Length; i++) m_stat[i].text = GearText.Points(stats[i]);
    }
}
