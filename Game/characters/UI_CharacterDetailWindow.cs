namespace Plumefrolic;

/// <summary>Shows the sources of each of a golfer's stats.</summary>
public sealed class UI_CharacterDetailWindow : Component
{
    static readonly eShowStatType[] Sources =
        [eShowStatType.CHARACTER, eShowStatType.GEAR, eShowStatType.COSTUME, eShowStatType.CADDIE, eShowStatType.BUFF];

    public Image m_Face;

    /// <summary>One for each stat.</summary>
    public UI_CharacterSourceRow[] m_Rows;

    public void Show(eCHAR_TYPE golfer)
    {
        UIUtil.ShowGolferIcon(golfer, m_Face);
        int[][] stats = [.. Sources.Select(source => Golfers.GetCharacterStat(golfer, source))];
        for (int i = 0; i < m_Rows.Length; i++)
            m_Rows[i].Show((eABILITY_TYPE)i, [.. stats.Select(source => source[i])]);
    }
}
