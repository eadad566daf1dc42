namespace Plumefrolic;

/// <summary>One of a course's tees, with the stars that were earned from there.</summary>
public sealed class UI_TrainingTee : Component
{
    public SceneObject m_On;
    public SceneObject m_Off;
    public Leaf m_Ball;
    public Color[] m_BallColors;
    public Q4Text m_TeeText;
    public Q4Text m_TeeStarText;

    /// <summary>The player's grade plays its matches from there.</summary>
    public SceneObject m_IsCurrentGradeObject;
    public Color m_OnInk;
    public Color m_OffInk;

    int tee;

    public void SetData(int course, int number, bool isOn)
    {
        tee = number;
        Object.Name = $"Tee{number}";
        (m_On.Active, m_Off.Active) = (isOn, !isOn);
        m_Ball.Face = m_BallColors[number - 1];
        m_TeeText.text = CTextData.GetTextFormat("TRAINING_LEVEL", number);
        m_TeeStarText.text = $"{TrainingManager.CheckStarInTee(course, number)}/{TrainingManager.GetMostStars(course, number)}";
        m_IsCurrentGradeObject.Active = Matches.GetMatchGradeCourseRule(Matches.Grade)?.GetTees($"C{course:00}").Contains(number) == true;
        m_TeeText.Color = m_TeeStarText.Color = isOn ? m_OnInk : m_OffInk;
    }

    public void OnClick() => UIWindowManager.Instance?.GetMenu<UI_Training>()?.SelectTee(tee);
}
