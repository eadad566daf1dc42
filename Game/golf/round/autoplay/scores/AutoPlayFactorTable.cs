namespace Plumefrolic;

/// <summary>A golfer's overall strength, based on driving distance, control and impact.</summary>
public sealed class AutoPlayFactorTable
{
    [ExcelKey("CON_FACTOR")] public float m_contorlFactor;
    [ExcelKey("IMP_FACTOR")] public float m_impactFactor;

    /// <summary>The upper limit of each section, exclusive; the last section has none.</summary>
    [ExcelKey("POW_SECTION")] public int[] m_powerSection = [];

    public int GetPowerSectionIndex(int distance, int accuracy, int impactPoint)
    {
        float strength = m_contorlFactor * (accuracy - distance) + distance + m_impactFactor * (impactPoint - distance);
        int index = Array.FindIndex(m_powerSection, end => strength < end);
        return index >= 0 ? index : m_powerSection.Length - 1;
    }
}
