namespace Plumefrolic;

/// <summary>Stands for a page of a tip; that of the shown page is bright.</summary>
public sealed class UITipPageMark : Component
{
    public SceneObject m_Shown;
}
