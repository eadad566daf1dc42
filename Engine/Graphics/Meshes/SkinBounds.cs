using System.Numerics;

namespace Engine;

/// <summary>
/// A sphere around the vertices that each bone moves. A single one around a whole golfer would reach into the picture even when the golfer
/// stands beside it.
/// </summary>
sealed class SkinBounds
{
    /// <summary>Out of 255: bones with a lower weight hardly move a vertex.</summary>
    const int MinWeight = 64;

    /// <summary>An allowance for faces and for bones with low weights, in metres.</summary>
    const float Margin = 0.05f;

    readonly Sphere[] spheres;

    public SkinBounds(Mesh mesh)
    {
        int bones = mesh.BindPoses.Length;
        (Vector3[] low, Vector3[] high) = (new Vector3[bones], new Vector3[bones]);
        Array.Fill(low, new Vector3(float.MaxValue));
        Array.Fill(high, new Vector3(float.MinValue));
        for (int i = 0; i < mesh.Skin.Length; i++)
        {
            VertexSkin skin = mesh.Skin[i];
            Vector3 point = mesh.Vertices[i].Position;
            Include(skin.Bone0, skin.Weight0, point);
            Include(skin.Bone1, skin.Weight1, point);
            Include(skin.Bone2, skin.Weight2, point);
            Include(skin.Bone3, skin.Weight3, point);
        }
        spheres = new Sphere[bones];
        for (int i = 0; i < bones; i++)
            spheres[i] = low[i].X > high[i].X ? default
                : new Sphere((low[i] + high[i]) / 2f, Vector3.Distance(low[i], high[i]) / 2f + Margin);

        void Include(byte bone, byte weight, Vector3 point)
        {
            if (weight < MinWeight || bone >= bones) return;
            low[bone] = Vector3.Min(low[bone], point);
            high[bone] = Vector3.Max(high[bone], point);
        }
    }

    public bool IsVisible(View view, Matrix4x4[] bones)
    {
        for (int i = 0; i < spheres.Length && i < bones.Length; i++)
            if (spheres[i].Radius > 0f && view.Sees(spheres[i].Transformed(bones[i]))) return true;
        return false;
    }
}
