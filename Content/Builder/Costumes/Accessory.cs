using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>A rigid item on a golfer's head or back. It may have wings, which spread, sway and beat.</summary>
static class Accessory
{
    const int LeftWing = 1;
    const int RightWing = 2;
    const float FramesPerSecond = 20f;

    /// <summary>Where wings are joined to the back.</summary>
    static readonly Vector3 WingJoint = new(0.02f, 0f, -0.03f);

    static readonly string[] Bones = ["Back", "WingL", "WingR"];

    public static int FindBone(string bone) => bone == "Head" ? 0 : Array.IndexOf(Bones, bone);

    public static Model Build(string name, List<ShapeSkin> skins, Vector3 point, float cellSize, byte materialMark)
    {
        bool hasWings = skins.Exists(skin => skin.Solids.Exists(solid => solid.Bone != 0));
        Bone[] bones = [.. Bones.Take(hasWings ? 3 : 1).Select((bone, i) =>
            new Bone(bone, i == 0 ? -1 : 0, GetJoint(i, point), Quaternion.Identity, Vector3.One))];
        ModelMesh mesh = hasWings ? new ModelMesh(BuildWings(name, skins, point, cellSize, materialMark), -1, MeshColorSource.Vertices)
            : new ModelMesh(ShapeMesher.Build(name + Bones[0], skins, cellSize, materialMark), 0, MeshColorSource.Vertices);
        return new Model(name, bones, [mesh], hasWings ? [CreateAppearClip(), CreateStandClip(), CreateIdleClip()] : [], []);
    }

    /// <summary>Builds both wings as one mesh in which each part follows a single joint.</summary>
    static Mesh BuildWings(string name, List<ShapeSkin> skins, Vector3 point, float cellSize, byte materialMark)
    {
        var builder = new MeshBuilder();
        var vertexSkins = new List<VertexSkin>();
        for (int bone = 0; bone < Bones.Length; bone++)
        {
            List<ShapeSkin> boneSkins = [.. skins.Select(skin => SelectSolids(skin, bone)).Where(skin => skin.Solids.Count > 0)];
            if (boneSkins.Count > 0) builder.Add(ShapeMesher.CreateBuilder(boneSkins, cellSize, materialMark));
            while (vertexSkins.Count < builder.Vertices.Count)
                vertexSkins.Add(new VertexSkin { Bone0 = (byte)bone, Weight0 = byte.MaxValue });
        }
        Mesh mesh = builder.Build(name + Bones[0]);
        (mesh.Skin, mesh.BindPoses) =
            ([.. vertexSkins], [.. Enumerable.Range(0, Bones.Length).Select(bone => Matrix4x4.CreateTranslation(-GetJoint(bone, point)))]);
        return mesh;
    }

    static ShapeSkin SelectSolids(ShapeSkin skin, int bone) => skin with { Solids = [.. skin.Solids.Where(solid => solid.Bone == bone)] };

    static Vector3 GetJoint(int bone, Vector3 point) => bone switch
    {
        LeftWing => point + WingJoint with { X = -WingJoint.X },
        RightWing => point + WingJoint,
        _ => Vector3.Zero,
    };

    /// <summary>Wings open from folded behind the back to a little beyond wide open, then settle.</summary>
    static ModelClip CreateAppearClip() => CreateWingBeat("APPEAR", 0.9f, time => 78f * MathF.Exp(-5f * time) * MathF.Cos(7f * time));

    static ModelClip CreateStandClip() => CreateWingBeat("STAND", 4f, time => 5f - 5f * MathF.Cos(time * MathF.Tau / 4f));

    static ModelClip CreateIdleClip() =>
        CreateWingBeat("IDLE", 1.2f, time => 26f * MathF.Sin(time * MathF.Tau / 0.4f) * MathF.Sin(time * MathF.PI / 1.2f));

    /// <param name="getFold">Gives the wings' fold in degrees at a time.</param>
    static ModelClip CreateWingBeat(string name, float length, Func<float, float> getFold)
    {
        float[] times = [.. Enumerable.Range(0, (int)(length * FramesPerSecond) + 1).Select(frame => frame / FramesPerSecond)];
        JointTrack CreateWingTrack(int bone, float side) => new(JointTrack.JointProperty.Rotation, bone, times,
            [.. times.Select(time => Turn.About(Vector3.UnitY, side * getFold(time)).AsVector4())]);
        return new ModelClip(name, length, [CreateWingTrack(LeftWing, -1f), CreateWingTrack(RightWing, 1f)], [], []);
    }
}
