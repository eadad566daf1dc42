using System.Numerics;

namespace Plumefrolic;

/// <summary>Copies its size to other rectangles whenever it changes.</summary>
public sealed class Q4ContentSizeParentSync : Component
{
    public UIRect[] m_parents = [];

    /// <summary>These rectangles also get enough room for the ones below.</summary>
    public UIRect[] m_parentsAddExtraUISize = [];

    public UIRect[] m_extraUI = [];
    public bool m_SyncHorizontal;
    public bool m_SyncVertical;

    protected override void OnEnabled()
    {
        Rect.Resized += Sync;
        Sync();
    }

    protected override void OnDisabled() => Rect.Resized -= Sync;

    void Sync()
    {
        foreach (UIRect parent in m_parents) ApplySize(parent, Rect.Size);
        Vector2 extra = Vector2.Zero;
        foreach (UIRect part in m_extraUI) extra += part.Size;
        foreach (UIRect parent in m_parentsAddExtraUISize) ApplySize(parent, Rect.Size + extra);
    }

    void ApplySize(UIRect target, Vector2 size) =>
        target.Resize(m_SyncHorizontal ? size.X : target.Size.X, m_SyncVertical ? size.Y : target.Size.Y);
}
