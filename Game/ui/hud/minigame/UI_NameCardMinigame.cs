using System.Numerics;

namespace Plumefrolic;

/// <summary>The near-pin game's card: which ball is in play, and how near the others came. In a lesson also what that earns.</summary>
public sealed class UI_NameCardMinigame : UINameCardGroupBase, IFollowsChanges
{
    const float MostRoom = 10f;

    public Slider progressBar;
    public UIMinigameProgressSlot[] progressSlotList;
    public SceneObject m_LessonArea;
    public Q4Text currentTotalRemainText;
    public Slider learningModeSlider;

    /// <summary>A place, its light and its text for each grade, the best first.</summary>
    public UIRect[] starsRectTransforms;
    public SceneObject[] starsObjects;
    public Q4Text[] starsTextss;

    List<float> baseDistance = [];
    SHOT_NUMBER currentShot;

    public override UIRect? AtRight => m_LessonArea.Active ? m_LessonArea.Rect : null;

    public override void Init()
    {
        m_LessonArea.Active = Room.IsSingleGameLearningMode;
        if (m_LessonArea.Active) SetSliderValue([.. Tricks.CurrentGrades.Select(static grade => (float)grade.Max)]);
        Refresh(force: true);
    }

    /// <summary>A ball's distance is known at the strike, but nobody shall read it before the ball rests.</summary>
    public override void Refresh(bool force)
    {
        if (CPlayerManager.MyPlayerInstance() is { IsSkipShotCountUpdate: true }) return;
        SetMinigameState();
        SetRemainDistanceUI();
        if (m_LessonArea.Active) SetProgressTotal();
    }

    void IFollowsChanges.Refresh()
    {
        if (m_LessonArea.Active) SetSliderValue(baseDistance);
        Refresh(force: true);
    }

    /// <summary>A ball is ready to be played.</summary>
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
            if (NearPin.GetRemainDistanceListAsShotNumber(i) is >= 0f and var left) progressSlotList[i].SetRemainDistance(left);
            else progressSlotList[i].DisableRemainDistance();
        }
    }

    /// <summary>The farther the balls may lie for a grade, the farther to the right stands its star.</summary>
    /// <param name="grades">Metres of all balls together.</param>
    public void SetSliderValue(List<float> grades)
    {
        grades.Sort();
        baseDistance = grades;
        float most = grades.Count == 0 ? 0f : grades[^1] + Math.Min(grades[0], MostRoom);
        learningModeSlider.Max = Math.Max(most, 1f);
        for (int i = 0; i < starsRectTransforms.Length; i++)
        {
            UIRect star = starsRectTransforms[i];
            star.Object.Active = i < grades.Count;
            if (!star.Object.Active) continue;
            star.AnchoredPosition = new Vector2(learningModeSlider.Rect.Size.X / most * grades[i], star.AnchoredPosition.Y);
            starsTextss[i].text = Units.GetDistanceString(grades[i], "0.#");
        }
    }

    public void SetProgressTotal()
    {
        float total = NearPin.DistanceSoFar;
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
