using System.Numerics;

namespace Plumefrolic;

/// <summary>Lays a net over the green between ball and cup. Beads run down its slopes, the faster the steeper.</summary>
public sealed class CPuttingGridLine : SingletonMono<CPuttingGridLine>
{
    const float Cell = 1f;
    const float AboveGround = 0.035f;
    const int MostCells = 22;

    /// <summary>For an approach the net lies around the cup: so many metres before it, and so long.</summary>
    const float BeforeCup = 14f;
    const int ApproachCells = 17;
    const float LineWidth = 0.018f;
    const float BeadSize = 0.07f;

    /// <summary>Flatter edges have no beads.</summary>
    const float LeastDrop = 0.003f;

    readonly List<(Vector3 From, Vector3 To)> edges = [];
    readonly QuadMesh net = new("PuttingGrid");
    MeshRenderer look = null!;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        look = net.ShowOn(Object);
        look.Enabled = false;
    }

    public void Show(CPlayer golfer)
    {
        look.Enabled = golfer.IsPuttingGridOn();
        if (!look.Enabled) return;
        (Vector3 ball, Vector3 cup) = (golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos());
        Vector3 ahead = BallMaths.UnitXZ(cup - ball);
        if (golfer.IsPutting()) Build(ball - ahead * Cell, ahead, Math.Min((int)(CUtil.GetDistXZ(ball, cup) / Cell) + 4, MostCells));
        else Build(cup - ahead * BeforeCup, ahead, ApproachCells);
    }

    public void Hide() => look.Enabled = false;

    void Build(Vector3 start, Vector3 ahead, int length)
    {
        var side = new Vector3(ahead.Z, 0f, -ahead.X);
        int width = Math.Clamp(length / 2, 4, 8);
        CTerrain terrain = CTerrain.Instance;
        var knots = new Vector3[length + 1, width + 1];
        for (int row = 0; row <= length; row++)
            for (int column = 0; column <= width; column++)
            {
                Vector3 place = start + ahead * (row * Cell) + side * ((column - width / 2f) * Cell);
                knots[row, column] = place with { Y = terrain.GetTerrainHeight(place) + AboveGround };
            }
        edges.Clear();
        for (int row = 0; row <= length; row++)
            for (int column = 0; column <= width; column++)
            {
                if (row < length) edges.Add(Downhill(knots[row, column], knots[row + 1, column]));
                if (column < width) edges.Add(Downhill(knots[row, column], knots[row, column + 1]));
            }
    }

    static (Vector3, Vector3) Downhill(Vector3 a, Vector3 b) => a.Y >= b.Y ? (a, b) : (b, a);

    protected override void OnLateFrame()
    {
        if (!look.Enabled) return;
        net.Clear();
        for (int i = 0; i < edges.Count; i++)
        {
            (Vector3 from, Vector3 to) = edges[i];
            float drop = (from.Y - to.Y) / Cell;
            Rgba color = SlopeColor(drop);
            net.AddStrip(from, to, LineWidth, color with { A = 90 }, color with { A = 90 });
            if (drop < LeastDrop) continue;
            float share = Clock.Time * (0.15f + drop * 14f) % 1f;
            Vector3 bead = Vector3.Lerp(from, to, share);
            Vector3 half = Vector3.Normalize(to - from) * (BeadSize / 2f);
            net.AddStrip(bead - half, bead + half, BeadSize, color, color);
        }
        net.Show();
    }

    /// <summary>White where the green is level, over yellow to coral where it is steep.</summary>
    static Rgba SlopeColor(float drop)
    {
        float steep = Math.Clamp(drop / 0.06f, 0f, 1f);
        return Color.Lerp(new Color(1f, 1f, 1f, 0.85f), new Color(1f, 0.45f, 0.3f, 0.95f), steep);
    }
}
