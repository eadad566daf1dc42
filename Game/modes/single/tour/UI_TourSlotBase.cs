namespace Plumefrolic;

/// <summary>A place at the entrance. Empty in this base class.</summary>
public class UI_TourSlotBase : Component
{
    [Optional] public SceneObject? m_openObj;
    [Optional] public SceneObject? m_noneObj;

    public virtual void SetUI() => Show(isOpen: false);

    protected void Show(bool isOpen)
    {
        m_openObj?.Active = isOpen;
        m_noneObj?.Active = !isOpen;
    }
}
