namespace Plumefrolic;

/// <summary>Which hole it is, its par, and how many there are.</summary>
public sealed class UIInGameHoleInfo : UIGameBase
{
    public Lettering m_HoleNumber;
    public Lettering m_Par;
    public Q4Text m_HoleCount;

    /// <summary>On the first hole of all, a board of its own takes the place, and a lesson plays no hole.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.CountsStrokes;
    }

    public override void OnInitFinish(byte holeIndex) => InitHole();

    /// <summary>Extra holes don't count.</summary>
    public void InitHole()
    {
        CTerrain terrain = CTerrain.Instance;
        int holes = terrain.mCurStage.mExtraHoleStartIndex is >= 0 and var extra ? extra : terrain.mCurStage.HoleCount;
        m_HoleNumber.Content = $"{terrain.GetHoleNumber()}";
        m_Par.Content = $"PAR {terrain.GetParNumber()}";
        m_HoleCount.text = $"{terrain.GetHoleIndex()}/{holes}";
    }
}
