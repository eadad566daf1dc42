using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Checks that the packed scene matches its file: ground everywhere, nothing above it, and every marker on its own lie.</summary>
sealed class SceneRules
{
    const float RayStartHeight = 500f;
    const float Step = 2f;

    /// <summary>How far the ball's ground may differ from the author's, in metres: its triangles are flat.</summary>
    const float Tolerance = 0.5f;

    readonly HoleScene scene;
    readonly HoleGround ground;
    readonly HoleFaults faults;
    readonly HoleScene.Collider[] groundColliders;
    readonly TriangleMap groundMap;

    public SceneRules(HoleScene scene, HoleGround ground, HoleFaults faults)
    {
        (this.scene, this.ground, this.faults) = (scene, ground, faults);
        groundColliders = [.. scene.Colliders.Where(collider => collider.Layer == "Default")];
        groundMap = new TriangleMap(
            [.. groundColliders.SelectMany(collider => collider.Triangles.Select(corner => collider.Corners[corner]))],
            [.. groundColliders.SelectMany((collider, i) => Enumerable.Repeat(i, collider.Triangles.Length / 3))]);
    }

    public void Check()
    {
        Box box = ground.Bounds.Box;
        for (double z = box.MinZ; z < box.MaxZ; z += Step)
            for (double x = box.MinX; x < box.MaxX; x += Step) CheckGround(x, z);
        for (int tee = 1; tee <= 2; tee++) CheckMarker($"Teeposition/Original/T{tee}", "coll_TGREEN", "tees");
        for (int cup = 1; cup <= 6; cup++) CheckMarker($"Holeposition/Original/H{cup}", "coll_GREEN", "green.cups");
    }

    void CheckGround(double x, double z)
    {
        GroundPlace place = ground.At(x, z);
        if (place.Bounds > 0) return;
        double height = Math.Max(place.Height, 0);
        (string? lie, float surface) = FindGround(x, z);
        faults.Require(lie is not null && surface > height - Tolerance, "route", $"there is a gap in the ground at {place}");
        bool isMown = place is { Green: < -Tolerance } or { Tee: < -Tolerance } or { Fairway: < -Tolerance } or { Bunker: < -Tolerance };
        bool isCovered = lie == "coll_ROAD" || surface > height + Tolerance;
        faults.Require(!isMown || !isCovered, "props", $"something covers the grass at {place}");
    }

    void CheckMarker(string path, string lie, string entry)
    {
        HoleScene.Marker? marker = scene.Markers.FirstOrDefault(marker => marker.Path == path);
        string found = marker is null ? "missing" : FindGround(marker.Position.X, marker.Position.Z).Lie ?? "no ground";
        faults.Require(found == lie, entry, $"{path} must be on {lie}; found: {found}");
    }

    (string? Lie, float Height) FindGround(double x, double z) =>
        groundMap.FindBelow(new Vector3((float)x, RayStartHeight, (float)z)) is (var surface, var height)
        ? (groundColliders[surface].Name, height) : default;
}
