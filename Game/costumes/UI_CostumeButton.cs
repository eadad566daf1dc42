namespace Plumefrolic;

/// <summary>A piece of a set. It is pale if the player doesn't have it.</summary>
public sealed class UI_CostumeButton : Component
{
    const float MissingAlpha = 0.35f;

    public Image m_ImgIcon;
    public SceneObject m_HaveText;

    public void Init(string iconPath, bool isOwned)
    {
        UIUtil.ChangeSprite("Icons/", iconPath, m_ImgIcon);
        m_ImgIcon.Color = Color.White.WithAlpha(isOwned ? 1f : MissingAlpha);
        m_HaveText.Active = isOwned;
    }
}
