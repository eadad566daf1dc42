using System.Collections;

namespace Plumefrolic;

/// <summary>
/// Shows a piece that the player already had. The gauge counts up to the number from which the tailor makes something new.
/// </summary>
public sealed class UI_StatAnimation : Component
{
    const float StartDelay = 1.5f, StepInterval = 0.2f;

    public Image m_CardImg;
    public Q4Text m_GetCardText;
    public Slider m_Slider;
    public Q4Text m_SliderTxt;
    public Image m_upgradeArrow;
    public Color m_Enough, m_TooFew;

    int nextLevelNeedCardCnt;

    /// <param name="ownedCount">Includes the new pieces.</param>
    public void SetData(string picture, int ownedCount, int newCount, int needed)
    {
        nextLevelNeedCardCnt = needed;
        UIUtil.ChangeSprite("Icons/", picture, m_CardImg);
        m_GetCardText.text = $"x {newCount}";
        SetStatSlider(Math.Max(ownedCount - newCount, 0));
        StopAllRoutines();
        StartRoutine(CountUp(Math.Max(ownedCount - newCount, 0), ownedCount));
    }

    IEnumerator CountUp(int count, int endCount)
    {
        yield return Wait.Seconds(StartDelay);
        while (count < endCount)
        {
            SetStatSlider(++count);
            yield return Wait.Seconds(StepInterval);
        }
    }

    void SetStatSlider(int count)
    {
        m_SliderTxt.text = $"{count}/{nextLevelNeedCardCnt}";
        m_Slider.SetQuietly(Math.Min((float)count / nextLevelNeedCardCnt, 1f));
        m_upgradeArrow.Color = count >= nextLevelNeedCardCnt ? m_Enough : m_TooFew;
    }
}
