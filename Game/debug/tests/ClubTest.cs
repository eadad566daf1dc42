using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Lets testers bend the current club point by point. All clubs of that type change with it.</summary>
static class ClubTest
{
    static (Mesh Mesh, Vertex[] Vertices)? original;

    /// <summary>Always starts from the original shape. The grip stays in the golfer's hands.</summary>
    [CheatMenu("Cheat/Club/Bend", Help = "A vertex, and how many metres it moves along three axes")]
    static void Move(string index, string x, string y, string z)
    {
        Reset();
        SceneObject? club = CPlayerManager.CurPlayerInstance()?.GetClubObjects().FirstOrDefault(static club => club is { Active: true });
        MeshRenderer? head = club?.GetAllInChildren<MeshRenderer>().Find(static part => !part.Object.Name.EndsWith("_GRIP"));
        Mesh mesh = head?.Mesh ?? throw new InvalidOperationException("Nobody holds a club.");
        int wanted = Cheats.Number(index);
        Vector3 old = mesh.Vertices[wanted].Position, way = new(Metres(x), Metres(y), Metres(z));
        original = (mesh, [.. mesh.Vertices]);
        mesh.Vertices[wanted].Position = old + way;
        mesh.Changed();
        Log.Info($"vertice {wanted} of {mesh.VertexCount} : {old} to {old + way}");
    }

    [CheatMenu("Cheat/Club/Straighten")]
    static void Reset()
    {
        if (original is not var (mesh, vertices)) return;
        mesh.Set(vertices, mesh.Indices);
        original = null;
    }

    static float Metres(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
