using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Makes meshes of a caddie's shapes: skins that bend with the bones, and the front of the head for the face.</summary>
sealed class CaddieMesher(IReadOnlyList<ShapeSkin> skins)
{
    /// <summary>The material mark by which the shader recognises fur.</summary>
    const byte Fur = 230;

    /// <summary>Metres over which the influence passes from one bone to the next.</summary>
    const float BoneBlendDistance = 0.014f;

    /// <summary>Where two skins intersect, vertices closer than this to both belong to the border.</summary>
    const float SeamDistance = 0.002f;

    /// <param name="cellSize">The cell size of the grid that samples the shapes.</param>
    public Mesh Build(string name, float cellSize)
    {
        var weights = new List<VertexSkin>();
        Mesh mesh = ShapeMesher.Build(name, skins, cellSize, Fur, (skin, point) => weights.Add(GetBoneWeights(skin, point)));
        (mesh.Skin, mesh.BindPoses) = ([.. weights], CaddieSkeleton.BindPoses);
        return mesh;
    }

    /// <summary>The same mesh with fewer triangles. Visible borders between intersecting skins stay unchanged.</summary>
    /// <param name="tolerance">How far surfaces may move elsewhere, in metres.</param>
    public Mesh Thin(Mesh mesh, float tolerance) =>
        MeshThinner.Thin(mesh, tolerance, point => skins.Count(skin => MathF.Abs(skin.Distance(point)) < SeamDistance) > 1);

    static VertexSkin GetBoneWeights(ShapeSkin skin, Vector3 point)
    {
        Span<float> distances = stackalloc float[CaddieSkeleton.Bones.Length];
        distances.Fill(float.MaxValue);
        foreach (ShapeSolid solid in skin.Solids) distances[solid.Bone] = MathF.Min(distances[solid.Bone], solid.Distance(point));
        int first = FindNearestBone(distances);
        float nearest = distances[first];
        distances[first] = float.MaxValue;
        int second = FindNearestBone(distances);
        float fraction = Math.Clamp(0.5f - (distances[second] - nearest) / BoneBlendDistance, 0f, 0.5f);
        byte secondWeight = (byte)(fraction * 255f);
        return new VertexSkin { Bone0 = (byte)first, Bone1 = (byte)second, Weight0 = (byte)(255 - secondWeight), Weight1 = secondWeight };
    }

    static int FindNearestBone(Span<float> distances)
    {
        int nearest = 0;
        for (int i = 1; i < distances.Length; i++)
            if (distances[i] < distances[nearest]) nearest = i;
        return nearest;
    }

    /// <summary>A sheet over the front of the head, slightly above its surface.</summary>
    public Mesh BuildFace(string name, CaddieFace face)
    {
        const int Columns = 20;
        const int Rows = 16;
        const float StartZ = 0.3f;
        int head = CaddieSkeleton.Find("Head");
        List<ShapeSkin> headSkins = [.. skins.Where(skin => skin.Solids.Exists(solid => solid.Bone == head))];
        float DistanceToHead(Vector3 point) => headSkins.Min(skin => skin.Distance(point));

        var sheet = new MeshBuilder();
        for (int row = 0; row <= Rows; row++)
            for (int column = 0; column <= Columns; column++)
            {
                var uv = new Vector2(column / (float)Columns, row / (float)Rows);
                var point = new Vector3((0.5f - uv.X) * face.Width, face.CenterHeight + (0.5f - uv.Y) * face.Height, StartZ);
                for (float distance = DistanceToHead(point); distance > 0.0002f && point.Z > 0f; distance = DistanceToHead(point))
                    point.Z -= MathF.Max(distance * 0.8f, 0.0001f);
                Vector3 normal = Vector3.Normalize(point - new Vector3(0f, face.CenterHeight, 0f));
                sheet.Vertex(point + new Vector3(0f, 0f, 0.0015f), normal, Rgba.White with { A = Fur }, uv);
            }
        sheet.ConnectGrid(0, Columns + 1, Rows + 1);
        Mesh mesh = sheet.Build(name);
        mesh.Skin = new VertexSkin[mesh.VertexCount];
        Array.Fill(mesh.Skin, new VertexSkin { Bone0 = (byte)head, Weight0 = 255 });
        mesh.BindPoses = CaddieSkeleton.BindPoses;
        return mesh;
    }
}
