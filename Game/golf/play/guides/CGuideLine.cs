using System.Numerics;

namespace Plumefrolic;

/// <summary>A curve between two places on the course, to explain a shot.</summary>
public sealed class CGuideLine : SingletonMono<CGuideLine>
{
    const float HalfWidth = 0.25f;

    static readonly Color RibbonColor = Color.Parse("FF7A62").WithAlpha(0.8f);

    readonly QuadMesh mesh = new("GuideLine");

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        mesh.AddRenderer(Object);
        ClearMesh();
    }

    public void DrawMesh(Vector3 startPos, Vector3 endPos)
    {
        List<Vector3> curve = CShotInfo.GenerateBezierPositionRendering(startPos, endPos, out _);
        mesh.Clear();
        for (int i = 1; i < curve.Count; i++) mesh.AddStrip(curve[i - 1], curve[i], HalfWidth * 2f, RibbonColor, RibbonColor);
        mesh.Show();
    }

    public void ClearMesh()
    {
        mesh.Clear();
        mesh.Show();
    }
}
