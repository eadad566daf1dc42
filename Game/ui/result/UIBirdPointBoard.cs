using System.Globalization;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>What earned the round's bird points, each kind of good shot with its number and what it came to.</summary>
public sealed class UIBirdPointBoard : Component
{
    const float Frame = 36f;
    const float RowHeight = 38f;
    const int Columns = 3;

    public UIHoleResutBirdpointSingleSlot m_SlotPrefab;
    public SceneObject m_NothingYet;

    public void Init(RoundingRecord round, CStage stage)
    {
        List<(eSHOT_COMPENSATION Kind, int Count)> earned = InGameDataManager.GetDetailedMyBirdpointCountRecords(round, stage);
        earned.RemoveAll(static entry => entry.Count == 0 || CGamePoint.GetGamePointValue(entry.Kind) == 0f);
        int bonus = InGameDataManager.Instance.GetTotalBirdiePointIncreaseEffect();
        if (bonus > 0 && earned.Count > 0) earned.Add((eSHOT_COMPENSATION.BIRDPOINT_ABILITY, 1));
        m_NothingYet.Active = earned.Count == 0;
        Rect.SizeDelta = Rect.SizeDelta with { Y = Frame + RowHeight * Math.Max((earned.Count + Columns - 1) / Columns, 1) };
        List<UIHoleResutBirdpointSingleSlot> rows = UIUtil.ResizeChildren<UIHoleResutBirdpointSingleSlot>(m_SlotPrefab.Transform.Parent!, earned.Count);
        for (int i = 0; i < earned.Count; i++)
        {
            (eSHOT_COMPENSATION kind, int count) = earned[i];
            float points = kind == eSHOT_COMPENSATION.BIRDPOINT_ABILITY ? (int)round.TotalBirdPoint * bonus / 100 : count * CGamePoint.GetGamePointValue(kind);
            rows[i].SetUI(CConst.GPSHOTRESULTTEXT[(int)kind], count, points);
        }
    }
}
