using System.Numerics;

namespace Plumefrolic;

/// <summary>The mat that makes every lie play like a fairway. It spreads under ball and golfer, and is level on any ground.</summary>
sealed class FlyingMat
{
    /// <summary>The number of pieces from the golfer's heels to beyond the ball, and across.</summary>
    const int Rows = 14, Columns = 8;

    const float Margin = 0.45f;
    const float HalfWidth = 0.62f;
    const float AboveGround = 0.035f;

    /// <summary>The depth bias that keeps the mat and everything on it in front of slopes that it cuts through.</summary>
    const float DepthBias = 0.12f;

    /// <summary>The height to which its edges flutter, in metres.</summary>
    const float Flutter = 0.03f;

    static readonly Color Cream = Color.Parse("FFF7E6"), Coral = Color.Parse("FF7A62"), Teal = Color.Parse("2FB7A3");

    readonly SceneObject mat;
    readonly QuadMesh cloth = new("FlyingMat");
    readonly Vector3[] corners = new Vector3[(Rows + 1) * (Columns + 1)];
    readonly List<MeshRenderer> renderersOnMat = [];
    Vector3 ball;
    Vector3 feet;

    public FlyingMat(Transform parent)
    {
        mat = new SceneObject("FlyingMat") { Active = false };
        mat.Transform.SetParent(parent, keepWorld: false);
        cloth.AddRenderer(mat).DepthOffset = DepthBias;
        mat.Add<EffectTroubleMasterPlane>();
    }

    /// <param name="golfer">The golfer who plays from it; null to hide it.</param>
    public void Show(CPlayer? golfer)
    {
        mat.Active = golfer is not null;
        if (golfer?.IsBeforeShot() == true && (golfer.m_sBallSourcePosition, golfer.Transform.Position) != (ball, feet))
            PlaceCorners(golfer);
        Landscape.Current?.Clearing = mat.Active ? new Sphere((ball + feet) / 2f, CUtil.GetDistXZ(ball, feet) / 2f + HalfWidth) : null;
        if (golfer?.Feet.IsOnMat == true != renderersOnMat.Count > 0) UpdateRenderersOnMat(golfer);
        if (mat.Active) Draw();
    }

    void UpdateRenderersOnMat(CPlayer? golfer)
    {
        foreach (MeshRenderer renderer in renderersOnMat) renderer.DepthOffset = 0f;
        renderersOnMat.Clear();
        if (golfer?.Feet.IsOnMat != true) return;
        golfer.Object.GetAllInChildren(renderersOnMat, includeHidden: true);
        if (golfer.m_CBall is { } golferBall) renderersOnMat.AddRange(golferBall.Object.GetAllInChildren<MeshRenderer>());
        foreach (MeshRenderer renderer in renderersOnMat) renderer.DepthOffset = DepthBias;
    }

    void PlaceCorners(CPlayer golfer)
    {
        (ball, feet) = (golfer.m_sBallSourcePosition, golfer.Transform.Position);
        Vector3 forward = BallMaths.UnitXZ(ball - feet);
        var side = new Vector3(forward.Z, 0f, -forward.X);
        Vector3 heel = feet - forward * Margin;
        float length = CUtil.GetDistXZ(ball, feet) + 2f * Margin;
        for (int i = 0; i < corners.Length; i++)
        {
            (int row, int column) = Math.DivRem(i, Columns + 1);
            Vector3 point = heel + forward * (length * row / Rows) + side * (HalfWidth * (2f * column / Columns - 1f));
            corners[i] = point with { Y = feet.Y + AboveGround };
        }
    }

    void Draw()
    {
        cloth.Clear();
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
                cloth.Add(GetCorner(row, column), GetCorner(row, column + 1), GetCorner(row + 1, column + 1), GetCorner(row + 1, column),
                    GetColor(row, column));
        cloth.Show();
    }

    Vector3 GetCorner(int row, int column)
    {
        float edgeFraction = MathF.Max(MathF.Abs(2f * row / Rows - 1f), MathF.Abs(2f * column / Columns - 1f));
        float wave = 1f + MathF.Sin(Clock.Time * 3f + row * 0.9f + column * 0.6f);
        return corners[row * (Columns + 1) + column] + Vector3.UnitY * (Flutter * edgeFraction * edgeFraction * edgeFraction * wave);
    }

    /// <summary>Stripes with a border.</summary>
    static Rgba GetColor(int row, int column) =>
        row is 0 or Rows - 1 || column is 0 or Columns - 1 ? Coral : row % 3 == 2 ? Teal : Cream;
}
