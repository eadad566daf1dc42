namespace Plumefrolic;

/// <summary>A stat with what each source gives to it.</summary>
public sealed class UI_CharacterSourceRow : Component
{
    public Q4Text m_Name;

    /// <summary>The golfer, gear, clothes, the caddie, treats.</summary>
    public Q4Text[] m_Values;

    /// <param name="points">In tenths of points.</param>
    public void Show(eABILITY_TYPE stat, int[] points)
    {
        m_Name.TextKey = CharacterStats.GetNameKey(stat);
        for (int i = 0; i < points.Length; i++) m_Values[i].text = GearText.WholePoints(points[i]);
    }
}
