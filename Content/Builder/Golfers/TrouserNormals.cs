using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>
/// Removes the spots that light from the side would make on the inner sides of trouser legs. The cloth there is lit as if it faced forward
/// or back.
/// </summary>
static class TrouserNormals
{
    const byte MinClothMark = 250;

    /// <summary>Keeps the normal from vanishing on the innermost line, which faces neither way.</summary>
    const float MinForwardPart = 0.15f;

    public static void FaceForward(Mesh mesh, Bone[] bones)
    {
        for (int i = 0; i < mesh.Vertices.Length; i++)
        {
            ref Vertex vertex = ref mesh.Vertices[i];
            float inwards = -vertex.Normal.X * MathF.Sign(vertex.Position.X);
            if (inwards <= 0f || vertex.Color.A < MinClothMark || !IsOnLeg(mesh.Skin[i], bones)) continue;
            float forwardPart = vertex.Normal.Z + MathF.CopySign(MinForwardPart * inwards, vertex.Normal.Z);
            vertex.Normal = Vector3.Normalize(new Vector3(0f, vertex.Normal.Y, forwardPart));
        }
    }

    static bool IsOnLeg(VertexSkin skin, Bone[] bones) =>
        skin.Weight0 > 0 && IsLeg(bones[skin.Bone0]) || skin.Weight1 > 0 && IsLeg(bones[skin.Bone1])
        || skin.Weight2 > 0 && IsLeg(bones[skin.Bone2]) || skin.Weight3 > 0 && IsLeg(bones[skin.Bone3]);

    static bool IsLeg(Bone bone) => bone.Name.EndsWith("Thigh", StringComparison.Ordinal)
        || bone.Name.EndsWith("Knee", StringComparison.Ordinal);
}
