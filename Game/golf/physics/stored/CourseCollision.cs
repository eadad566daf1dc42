using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A hole without its scene, for shots that nobody watches: the ground, tees, cups and lines to aim along, all below one object.
/// </summary>
/// <param name="HoleNum">The current cup, counted from 0; -1 for a random one, but never the last.</param>
public sealed class CourseCollision(Hole hole, CourseCollisionData courseCollisionData, int HoleNum)
{
    readonly SceneObject root = new("CollisionRoot");
    readonly int cup = HoleNum >= 0 ? HoleNum : RandomSource.Shared.Range(0, courseCollisionData.m_HolePosition.Count - 1);

    public CourseCollisionData CollisionData => courseCollisionData;

    public void CreateCourse()
    {
        CreateCollision();
        CreateMarkers("Teeposition", CollisionData.m_TeePosition);
        CreateMarkers("Holeposition", CollisionData.m_HolePosition);
        CreateSkillLine();
    }

    void CreateCollision()
    {
        SceneObject ground = Add("Collision", root.Transform);
        ground.Active = false;
        HoleScenes.FillColliders(hole.mSceneName, ground.Transform);
        foreach (CollistionData moved in CollisionData.m_CollistionPosition)
            if (ground.Transform.Find(moved.ObjectName) is { } thing) moved.matrix.ApplyTo(thing);
        ground.Active = true;
    }

    void CreateMarkers(string kind, List<CollistionData> markers)
    {
        Transform parent = Add(kind, root.Transform).Transform;
        foreach (CollistionData marker in markers) marker.matrix.ApplyTo(Add(marker.ObjectName, parent).Transform);
    }

    void CreateSkillLine()
    {
        Transform lines = Add("simulation_line", root.Transform).Transform;
        foreach (CollistionData point in CollisionData.m_SimulationLinePosition)
        {
            string[] names = point.ObjectName.Split(',', 2);
            Transform line = lines.Find(names[0]) ?? Add(names[0], lines).Transform;
            point.matrix.ApplyTo(Add(names[^1], line).Transform);
        }
    }

    static SceneObject Add(string name, Transform parent)
    {
        var newObject = new SceneObject(name);
        newObject.Transform.SetParent(parent);
        return newObject;
    }

    public Vector3 GetTeePos() => GetMarkerPosition("Teeposition", hole.mTee - 1);

    public Vector3 GetHolePos() => GetMarkerPosition("Holeposition", cup);

    Vector3 GetMarkerPosition(string kind, int index) =>
        Terrain.GetTerrainHeightPosition(root.Transform.Find(kind)!.Child(index).Position);

    /// <summary>A line to aim along, whose points are its children; null if there is none with this number.</summary>
    public Transform? GetSimulationLineRoot(int simulationIdx) =>
        root.Transform.Find("simulation_line") is { } lines && simulationIdx >= 0 && simulationIdx < lines.ChildCount
            ? lines.Child(simulationIdx) : null;

    public void ClearCourse() => root.Destroy();
}
