using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Draws a grid on the green towards the cup: red where it is higher than the golfer, blue where it is lower. Drops run down the slopes,
/// and faster on steep ones.
/// </summary>
public sealed class CPuttingGridLine : SingletonMono<CPuttingGridLine>
{
    const float AboveGround = 0.02f;
    const float DropAboveGround = 0.05f;

    /// <summary>The number of grid edges that a drop passes per second, for each metre that the edge falls.</summary>
    const float PUTTINGGRID_FLOWSPEED = 18f;

    /// <summary>The size of the drops, which are larger in the view from above.</summary>
    const float FLOW_SCALE_ADDRESSVIEW = 1.1f;
    const float FLOW_SCALE_QUARTERVIEW = 2f;

    /// <summary>As a fraction of their distance, so that far lines don't flicker.</summary>
    const float LineWidth = 0.0028f;
    const float MinLineWidth = 0.014f;
    const float MaxLineWidth = 0.5f;

    /// <summary>
    /// If rows look closer together than this fraction of their distance, every other one is left out. From twice this value on, all
    /// are shown.
    /// </summary>
    const float MinRowSpacing = 0.016f;

    /// <summary>The fall in metres from which a drop is fully visible.</summary>
    const float FullyVisibleFall = 0.006f;

    /// <summary>The number of rows behind the cup for an approach.</summary>
    const int RowsBehindCup = 4;

    const float MaxTint = 0.55f;

    static readonly (int Rows, int Columns) ShortGrid = (8, 4), MediumGrid = (18, 6), LongGrid = (32, 8);
    static readonly Color Level = Color.Parse("FFFBEF");

    readonly Vector3[] gridPoints = new Vector3[LongGrid.Rows * LongGrid.Columns];
    readonly Color[] colors = new Color[LongGrid.Rows * LongGrid.Columns];
    readonly float[] flowAcross = new float[LongGrid.Rows * LongGrid.Columns];
    readonly float[] flowAhead = new float[LongGrid.Rows * LongGrid.Columns];
    readonly QuadMesh net = new("PuttingGrid");
    MeshRenderer renderer = null!;
    int rows;
    int columns;
    Vector3 cameraPosition;
    float dropSize;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        renderer = net.AddRenderer(Object, isRaised: true);
        renderer.Enabled = false;
    }

    public void Enable(bool enable) => renderer.Enabled = enable && rows > 0;

    /// <param name="clubtypebydistance">The putter that would reach the cup, which determines the length of the grid.</param>
    public void SetPuttingGridLine(eCLUB_TYPE clubtype, eCLUB_TYPE clubtypebydistance, Vector3 ballpos, Vector3 holepos)
    {
        Vector3 forward = BallMaths.UnitXZ(holepos - ballpos);
        bool isApproach = clubtypebydistance <= eCLUB_TYPE.CT_LP && CUtil.GetClubGroup(clubtype) != eCLUB_GROUP.CG_PUTTER;
        (rows, columns) = clubtypebydistance switch
        {
            eCLUB_TYPE.CT_SP => ShortGrid,
            eCLUB_TYPE.CT_MP => MediumGrid,
            _ => isApproach ? MediumGrid : LongGrid,
        };
        Vector3 reference = isApproach ? holepos - forward * (rows - RowsBehindCup) : ballpos + forward;
        float level = Terrain.GetTerrainHeight(reference);
        var side = new Vector3(-forward.Z, 0f, forward.X);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                Vector3 point = reference + forward * (row - 0.5f) + side * (column - (columns - 1) * 0.5f);
                MeasurePoint(row * columns + column, point, level, GetStrength(row, column));
            }
        Array.Clear(flowAcross);
        Array.Clear(flowAhead);
    }

    /// <summary>The grid fades out behind the cup and at the sides.</summary>
    float GetStrength(int row, int column) => row == rows - 1 || column == 0 || column == columns - 1 ? 0f : 0.8f;

    void MeasurePoint(int index, Vector3 point, float level, float strength)
    {
        float height = Terrain.GetTerrainHeight(point);
        gridPoints[index] = point with { Y = height + AboveGround };
        float heightDifference = Math.Clamp((height - level) * GameEngine.m_fPuttHeightScale, -1f, 1f); // the colours show no more
        Color tint = Color.Lerp(Level, CUtil.GetHeightColor(heightDifference, 0f, 1f, 1f), MathF.Min(MathF.Abs(heightDifference), MaxTint));
        colors[index] = tint.WithAlpha(strength);
    }

    protected override void OnLateFrame()
    {
        if (!renderer.Enabled) return;
        CameraManager view = RoundCamera;
        cameraPosition = view.m_sCurPos;
        float size = MathF.Min(Vector3.Distance(Terrain.GetHolePos(), cameraPosition) * 0.003f + 0.08f, 0.18f);
        dropSize = size * (view.IsQuarterViewCam ? FLOW_SCALE_QUARTERVIEW : FLOW_SCALE_ADDRESSVIEW);
        net.Clear();
        DrawGrid(showsDrops: false);
        DrawGrid(showsDrops: true); // drawn last, because their tails reach into the next lines
        net.Show();
    }

    void DrawGrid(bool showsDrops)
    {
        for (int row = 0; row < rows; row++)
        {
            float visibility = GetRowVisibility(row);
            for (int column = 0; column < columns; column++)
            {
                int index = row * columns + column;
                if (column < columns - 1 && visibility > 0f) DrawEdge(index, index + 1, ref flowAcross[index], visibility);
                if (row < rows - 1) DrawEdge(index, index + columns, ref flowAhead[index], 1f);
            }
        }

        void DrawEdge(int from, int to, ref float flow, float strength)
        {
            if (showsDrops) MoveDrop(from, to, ref flow, strength);
            else DrawLine(from, to, strength);
        }
    }

    /// <summary>The opacity of a row. Distant rows would merge, so only every second, fourth or eighth one remains.</summary>
    float GetRowVisibility(int row)
    {
        if (row == 0 || row == rows - 1) return 1f;
        Vector3 rowPoint = gridPoints[row * columns + columns / 2] - cameraPosition,
            nextRowPoint = gridPoints[(row + 1) * columns + columns / 2] - cameraPosition;
        float gap = Vector3.Distance(Vector3.Normalize(rowPoint), Vector3.Normalize(nextRowPoint)) * (1 << int.TrailingZeroCount(row));
        return Blending.Smooth(MinRowSpacing, 2f * MinRowSpacing, gap);
    }

    void DrawLine(int from, int to, float strength)
    {
        (Vector3 a, Vector3 b) = (gridPoints[from], gridPoints[to]);
        Vector3 across = BallMaths.UnitXZ(new Vector3(a.Z - b.Z, 0f, b.X - a.X));
        net.AddStrip(a, b, MathF.Max(MathF.Min(GroundLine.GetWidth(cameraPosition, a, across, LineWidth), MaxLineWidth), MinLineWidth),
            GetFadedColor(from), GetFadedColor(to));

        Rgba GetFadedColor(int index) => colors[index].WithAlpha(colors[index].A * strength);
    }

    void MoveDrop(int from, int to, ref float flow, float strength)
    {
        (Vector3 a, Vector3 b) = (gridPoints[from], gridPoints[to]);
        float fall = a.Y - b.Y;
        if (CPlayerManager.CurPlayerInstance()?.PlayerState == PLAYERSTATE.PS_AIM) flow += fall * PUTTINGGRID_FLOWSPEED * Clock.Delta;
        flow -= MathF.Floor(flow);
        float alpha = strength * MathF.Min(MathF.Abs(fall) / FullyVisibleFall, 1f)
            * (colors[from].A + (colors[to].A - colors[from].A) * flow);
        if (alpha > 0.01f) DrawDrop(Vector3.Lerp(a, b, flow), Vector3.Normalize(fall > 0f ? b - a : a - b), alpha);
    }

    /// <summary>Draws a head with a tail, so that the direction is visible even in a still picture.</summary>
    void DrawDrop(Vector3 point, Vector3 downhill, float alpha)
    {
        Vector3 center = point + Vector3.UnitY * DropAboveGround;
        Vector3 side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, downhill)) * (dropSize * 0.3f);
        Rgba head = Color.White.WithAlpha(alpha), tail = Color.White.WithAlpha(0f);
        Vector3 tip = center + downhill * (dropSize * 0.5f);
        net.Add(center - side, center + side, tip, tip, head);
        Vector3 end = center - downhill * (dropSize * 1.8f);
        net.Add(center - side, center + side, end, end, head, tail);
    }
}
