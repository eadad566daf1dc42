using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The card of the near-pin game: the current ball, and the distances of the previous ones. In a lesson, also the resulting grade.
/// </summary>
public sealed class UI_NameCardMinigame : UINameCardGroupBase, IRefreshable
{
    const float MaxMargin = 10f;

    public Slider progressBar;
    public UIMinigameProgressSlot[] progressSlotList;
    public SceneObject m_LessonArea;
    public Q4Text currentTotalRemainText;
    public Slider learningModeSlider;

    /// <summary>The position, the light and the text of each grade, best first.</summary>
    public UIRect[] starsRectTransforms;
    public SceneObject[] starsObjects;
    public Q4Text[] starsTextss;

    List<float> baseDistance = [];
    SHOT_NUMBER currentShot;

    public override UIRect? PartAtRight => m_LessonArea.Active ? m_LessonArea.Rect : null;

    public override void Init()
    {
        m_LessonArea.Active = Room.IsSingleGameLearningMode;
        if (m_LessonArea.Active) SetSliderValue([.. Tricks.CurrentGrades.Select(static grade => (float)grade.Max)]);
        Refresh(force: true);
    }

    /// <summary>The distance is known when the ball is struck, but it isn't shown until the ball has stopped.</summary>
    public override void Refresh(bool force)
    {
        if (CPlayerManager.MyPlayerInstance() is { IsSkipShotCountUpdate: true }) return;
        SetMinigameState();
        SetRemainDistanceUI();
        if (m_LessonArea.Active) SetProgressTotal();
    }

    void IRefreshable.Refresh()
    {
        if (m_LessonArea.Active) SetSliderValue(baseDistance);
        Refresh(force: true);
    }

    /// <summary>Called when a ball is ready to be played.</summary>
    public void SetMinigameState()
    {
        int shot = CPlayerManager.MyPlayerInstance()?.GetHoleShotCount() ?? 0;
        currentShot = shot is >= 1 and <= MinigameManager.MINIGAME_TOTAL_SHOT_COUNT ? (SHOT_NUMBER)(shot - 1) : SHOT_NUMBER.MAX;
        progressBar.Value = Math.Min((int)currentShot, (int)SHOT_NUMBER.THIRD) / (float)SHOT_NUMBER.THIRD;
        for (int i = 0; i < progressSlotList.Length; i++)
            progressSlotList[i].SetUIShotProgress(i < (int)currentShot ? SHOT_PROGRESS.END
                : i == (int)currentShot ? SHOT_PROGRESS.PROGRESSING : SHOT_PROGRESS.STANDBY);
    }

    public void SetRemainDistanceUI()
    {
        for (int i = 0; i < progressSlotList.Length; i++)
        {
            if (NearPin.GetRemainDistanceListAsShotNumber(i) is >= 0f and var distance) progressSlotList[i].SetRemainDistance(distance);
            else progressSlotList[i].DisableRemainDistance();
        }
    }

    /// <summary>Places the stars: the larger the allowed distance for a grade, the further to the right.</summary>
    /// <param name="grades">The largest total distance of all balls for each grade, in metres.</param>
    public void SetSliderValue(List<float> grades)
    {
        grades.Sort();
        baseDistance = grades;
        float max = grades.Count == 0 ? 0f : grades[^1] + Math.Min(grades[0], MaxMargin);
        learningModeSlider.Max = Math.Max(max, 1f);
        for (int i = 0; i < starsRectTransforms.Length; i++)
        {
            UIRect star = starsRectTransforms[i];
            star.Object.Active = i < grades.Count;
            if (!star.Object.Active) continue;
            star.AnchoredPosition = new Vector2(learningModeSlider.Rect.Size.X / max * grades[i], star.AnchoredPosition.Y);
            starsTextss[i].text = DistanceUnits.GetDistanceString(grades[i], "0.#");
        }
    }

    public void SetProgressTotal()
    {
        float total = NearPin.TotalDistanceSoFar;
        currentTotalRemainText.Object.Active = currentShot != SHOT_NUMBER.FIRST || NearPin.GetRemainDistanceListAsShotNumber(0) >= 0f;
        currentTotalRemainText.text = UIMinigameDistanceInfo.FormatWithUnit(total);
        learningModeSlider.Value = total;
        SetStar(total);
    }

    /// <summary>Lights the stars that can still be won.</summary>
    public void SetStar(float totalRemainDistance)
    {
        for (int i = 0; i < Math.Min(starsObjects.Length, baseDistance.Count); i++)
            starsObjects[i].Active = totalRemainDistance <= baseDistance[i];
    }
}
