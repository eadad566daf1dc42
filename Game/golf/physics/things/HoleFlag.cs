using System.Numerics;

namespace Plumefrolic;

/// <summary>The flag in a cup. The ball may hit its pole; the cameras make it larger when it is far away.</summary>
public sealed class HoleFlag : Component
{
    /// <summary>The recorded movements of the cloth: it hangs, waves or flutters.</summary>
    public static readonly string[] Movements = ["Things/flag_hangs.pc2", "Things/flag_waves.pc2", "Things/flag_flutters.pc2"];

    const float PoleRadius = 0.024f;
    const float PoleHeight = 2.25f;
    const int PoleSides = 6;

    /// <summary>The speed at which the scales approach their targets, as a fraction per second.</summary>
    const float ScaleSpeed = 2f;

    public SceneObject m_sFlagPoleObject;
    public SceneObject m_sFlagAniObject;

    MeshCollider pole;
    float m_fFlagScaleLerp;

    public bool ColliderEnabled => pole.Enabled;

    /// <summary>The displayed height in metres.</summary>
    public float Height => PoleHeight * Transform.LocalScale.Y;

    /// <summary>The displayed width of the pole relative to the usual one.</summary>
    public float PoleScale => m_sFlagPoleObject.Transform.LocalScale.X;

    protected override void OnCreated()
    {
        var poleObject = new SceneObject("pole") { Active = false, Layer = Layers.Number("Flag") };
        poleObject.Transform.SetParent(Transform, keepWorld: false);
        pole = poleObject.Add<MeshCollider>();
        pole.Moves = true;
        pole.Corners = CreatePoleCorners();
        poleObject.Active = true;
        m_sFlagAniObject.Get<PointCacheAndReader>()?.cacheFile = Movements;
    }

    public void SetCollider(bool enable) => pole.Enabled = enable;

    /// <summary>Turns the cloth with the wind, and lets it hang, wave or flutter.</summary>
    public void SetWind(Vector3 direction, float speed)
    {
        m_sFlagAniObject.Transform.Rotation = Turn.Look(Vector3.Cross(direction, Vector3.UnitY));
        (int movement, float pace) = speed switch
        {
            <= 0f => (0, 1f),
            <= 1f => (1, 1f),
            <= 2f => (1, 1.5f),
            <= 3f => (1, 2f),
            <= 4f => (2, 1f),
            <= 5f => (2, 1.5f),
            _ => (2, 2f),
        };
        m_sFlagAniObject.Get<PointCacheAndReader>()?.Init(movement, pace);
    }

    /// <summary>Approaches the given sizes frame by frame. If all are 1, the original sizes apply immediately.</summary>
    public void SetScale(float root, float flag, float poleWidth, float seconds)
    {
        bool isReset = root == 1f && flag == 1f && poleWidth == 1f;
        m_fFlagScaleLerp = isReset ? 0f : MathF.Min(m_fFlagScaleLerp + ScaleSpeed * seconds, 1f);
        float size = BallMaths.Lerp(1f, root, m_fFlagScaleLerp);
        Transform.LocalScale = new Vector3(size);
        pole.Transform.LocalScale = new Vector3(1f / size); // the collider keeps its real size
        float cloth = BallMaths.Lerp(1f, flag, m_fFlagScaleLerp);
        m_sFlagAniObject.Transform.LocalScale = new Vector3(cloth);
        m_sFlagAniObject.Transform.LocalPosition = Vector3.UnitY * (PoleHeight * (1f - cloth)); // stay tied to the top of the pole
        float width = BallMaths.Lerp(1f, poleWidth, m_fFlagScaleLerp);
        m_sFlagPoleObject.Transform.LocalScale = new Vector3(width, 1f, width);
    }

    static Vector3[] CreatePoleCorners()
    {
        var corners = new List<Vector3>(PoleSides * 6);
        for (int i = 0; i < PoleSides; i++)
        {
            (Vector3 a, Vector3 b) = (GetCorner(i), GetCorner(i + 1));
            Vector3 top = Vector3.UnitY * PoleHeight;
            corners.AddRange([a, a + top, b + top, a, b + top, b]);
        }
        return [.. corners];

        static Vector3 GetCorner(int side)
        {
            (float sin, float cos) = MathF.SinCos(side * MathF.Tau / PoleSides);
            return new Vector3(cos * PoleRadius, 0f, sin * PoleRadius);
        }
    }
}
