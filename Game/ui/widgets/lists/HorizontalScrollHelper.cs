using System.Numerics;

namespace Plumefrolic;

/// <summary>Enlarges the box of the page in the middle. During a movement, the sizes change gradually.</summary>
public sealed class HorizontalScrollHelper : Component
{
    public ScrollView m_View;
    public float zoomout_scale = 0.8f;
    public float zoomin_scale = 1.15f;

    protected override void OnLateFrame()
    {
        float width = Math.Max(m_View.Rect.Size.X, 1f), currentPage = m_View.Offset.X / width;
        int page = 0;
        foreach (Transform child in m_View.Content.Children)
        {
            if (!child.Object.Active || child.ChildCount == 0) continue;
            float distance = Math.Min(MathF.Abs(page++ - currentPage), 1f);
            child.Child(0).LocalScale = new Vector3(float.Lerp(zoomin_scale, zoomout_scale, distance));
        }
    }
}
