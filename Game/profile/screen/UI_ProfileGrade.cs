namespace Plumefrolic;

/// <summary>A player's grade in a mode.</summary>
public sealed class UI_ProfileGrade : Component
{
    public Image m_Icon;
    public Q4Text m_Grade;
    public Q4Text m_Points;

    public void Show(ProfileGrade grade)
    {
        UIUtil.ChangeSprite(grade.Icon, m_Icon);
        m_Grade.text = grade.Name;
        m_Points.text = grade.Details;
    }
}
