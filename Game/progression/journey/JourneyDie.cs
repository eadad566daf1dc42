using System.Numerics;

namespace Plumefrolic;

/// <summary>The journey's die in 3D, placed far from everything else, with its own camera.</summary>
public sealed class JourneyDie : Component
{
    const string Template = "DIE";
    const float Half = 0.5f, Yaw = 45f, Tumbles = 2.25f, Hops = 2.5f, Fall = 1.5f, Aside = 2.4f;

    public Camera m_Eye;
    public SceneObject m_Cube;
    public SceneObject m_Shade;

    /// <summary>The direction of each number on the die, starting with 1.</summary>
    static readonly Vector3[] Sides = [Vector3.UnitY, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY];

    static readonly Vector3 RollAxis = Vector3.Normalize(new Vector3(0.45f, 0f, -1f));

    public static JourneyDie? Make(TextureImage picture)
    {
        if (CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + Template)?.Get<JourneyDie>() is not { } made) return null;
        ObjectPreview.Start(made.Transform, made.m_Eye, picture, nameof(JourneyDie));
        return made;
    }

    /// <param name="number">The number that ends on top.</param>
    /// <param name="fraction">The progress of the roll, from 0 to 1.</param>
    public void Show(int number, float fraction)
    {
        float left = 1f - Math.Clamp(fraction, 0f, 1f), hop = Fall * left * MathF.Abs(MathF.Cos(MathF.PI * Hops * (1f - left)));
        Quaternion turn = Quaternion.CreateFromAxisAngle(RollAxis, left * left * Tumbles * MathF.Tau) * GetRestRotation(number);
        float aside = -Aside * left * left;
        m_Cube.Transform.LocalRotation = turn;
        m_Cube.Transform.LocalPosition = new Vector3(aside, hop + GetReach(turn), 0f);
        m_Shade.Transform.LocalPosition = new Vector3(aside, 0f, 0f);
        m_Shade.Transform.LocalScale = new Vector3(1f / (1f + hop));
    }

    /// <summary>The die's rotation when a number is on top.</summary>
    public static Quaternion GetRestRotation(int number)
    {
        Vector3 side = Sides[Math.Clamp(number, 1, Sides.Length) - 1];
        float up = side.Y;
        Vector3 axis = up == 0f ? Vector3.Cross(side, Vector3.UnitY) : Vector3.UnitX;
        return Turn.FromEuler(0f, Yaw, 0f) * Quaternion.CreateFromAxisAngle(axis, MathF.Acos(up));
    }

    /// <summary>The height of the die's centre above its lowest corner.</summary>
    static float GetReach(Quaternion turn) => Half * (MathF.Abs(Vector3.Transform(Vector3.UnitX, turn).Y)
        + MathF.Abs(Vector3.Transform(Vector3.UnitY, turn).Y) + MathF.Abs(Vector3.Transform(Vector3.UnitZ, turn).Y));
}
