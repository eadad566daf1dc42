using System.Numerics;

namespace Plumefrolic;

/// <summary>The journey's die in 3D, placed far from everything else, with its own camera.</summary>
public sealed class JourneyDie : Component
{
    const string Template = "DIE";
    const float HalfEdge = 0.5f, RestYaw = 45f, TumbleCount = 2.25f, HopCount = 2.5f, MaxHopHeight = 1.5f, StartOffset = 2.4f;

    public Camera m_Eye;
    public SceneObject m_Cube;
    public SceneObject m_Shade;

    /// <summary>The direction of each number on the die, starting with 1.</summary>
    static readonly Vector3[] SideDirections = [Vector3.UnitY, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX, -Vector3.UnitZ,
        -Vector3.UnitY];

    static readonly Vector3 RollAxis = Vector3.Normalize(new Vector3(0.45f, 0f, -1f));

    public static JourneyDie? Create(TextureImage picture)
    {
        if (CUtil.Instanciate(null, PathData.CHARACTER_COMMON_PATH + Template)?.Get<JourneyDie>() is not { } die) return null;
        ObjectPreview.Start(die.Transform, die.m_Eye, picture, nameof(JourneyDie));
        return die;
    }

    /// <param name="number">The number that ends on top.</param>
    /// <param name="progress">The progress of the roll, from 0 to 1.</param>
    public void Show(int number, float progress)
    {
        float remaining = 1f - Math.Clamp(progress, 0f, 1f),
            hopHeight = MaxHopHeight * remaining * MathF.Abs(MathF.Cos(MathF.PI * HopCount * (1f - remaining)));
        Quaternion rotation = Quaternion.CreateFromAxisAngle(RollAxis, remaining * remaining * TumbleCount * MathF.Tau)
            * GetRestRotation(number);
        float offset = -StartOffset * remaining * remaining;
        m_Cube.Transform.LocalRotation = rotation;
        m_Cube.Transform.LocalPosition = new Vector3(offset, hopHeight + GetCenterHeight(rotation), 0f);
        m_Shade.Transform.LocalPosition = new Vector3(offset, 0f, 0f);
        m_Shade.Transform.LocalScale = new Vector3(1f / (1f + hopHeight));
    }

    /// <summary>The die's rotation when a number is on top.</summary>
    public static Quaternion GetRestRotation(int number)
    {
        Vector3 direction = SideDirections[Math.Clamp(number, 1, SideDirections.Length) - 1];
        float upwardPart = direction.Y;
        Vector3 axis = upwardPart == 0f ? Vector3.Cross(direction, Vector3.UnitY) : Vector3.UnitX;
        return Turn.FromEuler(0f, RestYaw, 0f) * Quaternion.CreateFromAxisAngle(axis, MathF.Acos(upwardPart));
    }

    /// <summary>The height of the die's centre above its lowest corner.</summary>
    static float GetCenterHeight(Quaternion rotation) => HalfEdge * (MathF.Abs(Vector3.Transform(Vector3.UnitX, rotation).Y)
        + MathF.Abs(Vector3.Transform(Vector3.UnitY, rotation).Y) + MathF.Abs(Vector3.Transform(Vector3.UnitZ, rotation).Y));
}
