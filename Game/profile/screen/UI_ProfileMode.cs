namespace Plumefrolic;

/// <summary>A player's grade in a mode, with wins and losses.</summary>
public sealed class UI_ProfileMode : Component
{
    public Image m_Icon;
    public Q4Text m_Grade;
    public Q4Text m_Points;
    public Lettering m_Won;
    public SceneObject m_LostPart;
    public Lettering m_Lost;
    public SceneObject m_DrawnPart;
    public Lettering m_Drawn;

    /// <param name="losses">Null for modes without losses.</param>
    /// <param name="draws">Null for modes without draws.</param>
    public void Show(ProfileGrade grade, int wins, int? losses = null, int? draws = null)
    {
        UIUtil.ChangeSprite(grade.Icon, m_Icon);
        m_Grade.text = grade.Name;
        m_Points.text = grade.Details;
        m_Won.Content = $"{wins:N0}";
        m_LostPart.Active = losses is not null;
        m_Lost.Content = $"{losses:N0}";
        m_DrawnPart.Active = draws is not null;
        m_Drawn.Content = $"{draws:N0}";
    }
}
