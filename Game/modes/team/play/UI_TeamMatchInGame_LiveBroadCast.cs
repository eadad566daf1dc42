using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A list of the strokes on the current hole: the player's team on the left, the opponent on the right. It scrolls to the latest stroke.
/// </summary>
public sealed class UI_TeamMatchInGame_LiveBroadCast : Component
{
    public UIRect m_Rows;

    ScrollView Scroll => field ??= Object.Get<ScrollView>()!;

    public void Refresh(UI_TeamMatchInGameSimulator blue, UI_TeamMatchInGameSimulator red)
    {
        int count = Math.Max(Math.Max(CountRows(blue), CountRows(red)), 1);
        List<UI_TeamMatchInGame_LiveBroadCastCellView> rows =
            UIUtil.ResizeChildren<UI_TeamMatchInGame_LiveBroadCastCellView>(m_Rows, count);
        for (int i = 0; i < count; i++) rows[i].SetData(i, blue, red);
        Layouts.Rebuild(m_Rows.Object);
        Scroll.Offset = new Vector2(0f, Scroll.Range.Y);
    }

    static int CountRows(UI_TeamMatchInGameSimulator team) => team.Hole.PlayShotCount + (team.IsShooting && !team.IsHoleOver ? 1 : 0);
}
