namespace Plumefrolic;

/// <summary>The sections of the match ladder, defined by the highest points of each.</summary>
public sealed class AILPSelectionTable
{
    [ExcelKey("LP_SECTION")] public int[] m_lpGroup = [];

    /// <summary>The last section has no end.</summary>
    public int GetIndex(int ladderPoint)
    {
        int index = Array.FindIndex(m_lpGroup, max => ladderPoint <= max);
        return index >= 0 ? index : m_lpGroup.Length - 1;
    }
}
