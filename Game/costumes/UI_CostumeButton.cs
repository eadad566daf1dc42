namespace Plumefrolic;

/// <summary>A piece of a set. It is pale if the player doesn't have it.</summary>
public sealed class UI_CostumeButton : Component
{
    const float Missing = 0.35f;

    public Image m_ImgIcon;
    public SceneObject m_HaveText;

    public void Init(string iconPath, bool isHave)
    {
        UIUtil.ChangeSprite("Icons/", iconPath, m_ImgIcon);
        m_ImgIcon.Color = Color.White.WithAlpha(isHave ? 1f : Missing);
        m_HaveText.Active = isHave;
    }
}
