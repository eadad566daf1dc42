using System.Collections;

namespace Plumefrolic;

/// <summary>The points of a season: the previous ones, to which those of the round are added or subtracted one by one.</summary>
public sealed class UIResultPoints : Component
{
    const float CountDelay = 3f;

    public Image m_Emblem;
    public Q4Text m_Name;
    public Lettering m_rankPointCurrentText;
    public UIImageNumber m_rankPointPlusText;
    public Q4Text m_rankPointBonusText;

    /// <summary>The position in online rounds, where the players' cards are in the corner.</summary>
    public UIRect m_BesideCards;

    public void Show(SeasonPoints? points)
    {
        Object.Active = points is not null;
        if (points is null) return;
        if (Room.IsShared) Rect.AnchoredPosition = m_BesideCards.AnchoredPosition;
        ShowStanding(points);
        m_rankPointBonusText.text = points.Bonus > 0f ? $"x{points.Bonus}" : "";
        StartRoutine(CountAni(points.Before, points.Gain));
    }

    public void ShowStanding(SeasonPoints points)
    {
        UIUtil.ChangeSprite(points.Picture, m_Emblem);
        m_Name.text = points.Name;
    }

    IEnumerator CountAni(int currentPoints, int remainingPoints)
    {
        Write(currentPoints, remainingPoints);
        yield return Wait.Seconds(CountDelay);
        while (remainingPoints != 0)
        {
            int step = Math.Sign(remainingPoints);
            Write(currentPoints += step, remainingPoints -= step);
            yield return null;
        }
    }

    void Write(int currentPoints, int remainingPoints)
    {
        m_rankPointCurrentText.Content = $"{currentPoints:N0}";
        m_rankPointPlusText.Object.Active = remainingPoints != 0;
        m_rankPointPlusText.SetNumber(remainingPoints);
    }
}
