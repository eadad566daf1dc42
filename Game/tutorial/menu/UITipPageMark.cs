namespace Plumefrolic;

/// <summary>The mark for a page. That of the current page is bright.</summary>
public sealed class UITipPageMark : Component
{
    public SceneObject m_Shown;
}
