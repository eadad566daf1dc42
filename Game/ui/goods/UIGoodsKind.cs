namespace Plumefrolic;

/// <summary>A button that picks one kind of things to wear.</summary>
public sealed class UIGoodsKind : Component
{
    public ITEM_TYPE m_Type;
    public SceneObject m_Chosen;

    public Action<ITEM_TYPE>? Picked { get; set; }

    public void OnClickKind() => Picked?.Invoke(m_Type);
}
