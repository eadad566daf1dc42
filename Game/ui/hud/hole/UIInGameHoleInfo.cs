namespace Plumefrolic;

/// <summary>Shows the current hole's number and par, and the number of holes in the round.</summary>
public sealed class UIInGameHoleInfo : UIGameBase
{
    public Lettering m_HoleNumber;
    public Lettering m_Par;
    public Q4Text m_HoleCount;

    /// <summary>Hidden on the introductory hole, which has its own board, and in lessons, which play no whole hole.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.CountsStrokes;
    }

    public override void OnInitFinish(byte holeIndex) => InitHole();

    /// <summary>Updates the texts. Extra holes aren't included in the number of holes.</summary>
    public void InitHole()
    {
        CTerrain terrain = CTerrain.Instance;
        int holeCount = terrain.mCurStage.mExtraHoleStartIndex is >= 0 and var regularHoleCount ? regularHoleCount
            : terrain.mCurStage.HoleCount;
        m_HoleNumber.Content = $"{terrain.GetHoleNumber()}";
        m_Par.Content = $"PAR {terrain.GetParNumber()}";
        m_HoleCount.text = $"{terrain.GetHoleIndex()}/{holeCount}";
    }
}
