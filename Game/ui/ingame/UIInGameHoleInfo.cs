/*
 * Writes the hole's number, par, length and count once in OnInitFinish, so CTerrain must already
 * hold the new hole by then.
 */
namespace Plumefrolic;

/// <summary>Which hole it is, its par and its length.</summary>
public sealed class UIInGameHoleInfo : UIGameBase
{
    public Lettering m_Hole;
    public Lettering m_Par;
    public Q4Text m_Distance;
    public Q4Text m_Count;

    public override void OnInitFinish(byte holeIndex)
    {
        CTerrain terrain = CTerrain.Instance;
        m_Hole.Content = $"{terrain.GetHoleNumber()}";
        m_Par.Content = $"PAR {terrain.GetParNumber()}";
        m_Distance.text = $"{terrain.m_fHoleDistance:0} {CUnitManager.Instance.GetDistanceUnitString()}";
        // The index is written as it comes, with nothing added.
        m_Count.text = $"{holeIndex}/{terrain.mCurStage.HoleCount}";
    }
}
