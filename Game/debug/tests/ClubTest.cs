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
        MeshRenderer? head = club?.GetAllInChildren<MeshRenderer>().Find(static renderer => !renderer.Object.Name.EndsWith("_GRIP"));
        Mesh mesh = head?.Mesh ?? throw new InvalidOperationException("Nobody holds a club.");
        int vertexIndex = Cheats.Number(index);
        Vector3 oldPosition = mesh.Vertices[vertexIndex].Position, offset = new(ParseNumber(x), ParseNumber(y), ParseNumber(z));
        original = (mesh, [.. mesh.Vertices]);
        mesh.Vertices[vertexIndex].Position = oldPosition + offset;
        mesh.MarkChanged();
        Log.Info($"vertice {vertexIndex} of {mesh.VertexCount} : {oldPosition} to {oldPosition + offset}");
    }

    [CheatMenu("Cheat/Club/Straighten")]
    static void Reset()
    {
        if (original is not var (mesh, vertices)) return;
        mesh.Set(vertices, mesh.Indices);
        original = null;
    }

    static float ParseNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
