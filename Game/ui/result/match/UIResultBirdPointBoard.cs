using System.Collections;

namespace Plumefrolic;

/// <summary>Adds up the bird points of a match, one good shot after another. A touch shows all at once.</summary>
public sealed class UIResultBirdPointBoard : Component
{
    const float HeaderHeight = 66f;
    const float RowHeight = 31f;

    /// <summary>Half a row shows that there are more.</summary>
    const float MaxRows = 9.5f;

    public UIResultBirdPointInfo m_BirdPointRow;
    public ScrollView m_List;
    public Lettering m_BirdPointTotalText;
    public Q4Text m_BirdPointBonusText;
    public SceneObject m_NothingYet;

    bool isSkipping;

    public void CheckBirdiePoints(RoundBirdPoints points)
    {
        Object.Active = true;
        Object.Get<Q4ClickHandler>()!.callback = () => isSkipping = true;
        m_NothingYet.Active = points.Lines.Count == 0;
        m_BirdPointBonusText.text = points.Bonus > 0 ? $"+{points.Bonus}" : "";
        Rect.SizeDelta = Rect.SizeDelta with { Y = HeaderHeight + Math.Clamp(points.Lines.Count, 1f, MaxRows) * RowHeight };
        StopAllRoutines();
        StartRoutine(Count(points));
    }

    IEnumerator Count(RoundBirdPoints points)
    {
        float total = 0f;
        m_BirdPointTotalText.Content = "0";
        List<UIResultBirdPointInfo> rows = UIUtil.CreateGameObject<UIResultBirdPointInfo>(m_BirdPointRow.Object, points.Lines.Count);
        foreach (UIResultBirdPointInfo row in rows) row.Object.Active = false;
        for (int i = 0; i < rows.Count; i++)
        {
            rows[i].Init(points.Lines[i]);
            rows[i].Object.Active = true;
            total += points.Lines[i].Points;
            m_BirdPointTotalText.Content = $"{(int)total:N0}";
            if (isSkipping && i + 1 < rows.Count) continue; // the last row always scrolls the list to its end
            yield return null;
            m_List.Offset = m_List.Range;
        }
        m_BirdPointTotalText.Content = CUtil.GetMoneyCommaString(points.Total);
    }
}
