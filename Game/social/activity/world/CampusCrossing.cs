namespace Plumefrolic;

/// <summary>A point where paths of the campus meet.</summary>
public sealed class CampusCrossing : Component
{
    /// <summary>The connected points. Paths lead in both directions, so only one end has to name the other.</summary>
    [Optional] public CampusCrossing[]? m_Ways;

    public List<CampusCrossing> ConnectedPoints { get; } = [];

    protected override void OnCreated()
    {
        foreach (CampusCrossing connectedPoint in m_Ways ?? [])
        {
            ConnectedPoints.Add(connectedPoint);
            connectedPoint.ConnectedPoints.Add(this);
        }
    }

    /// <summary>The shortest path, without this point.</summary>
    public IEnumerable<CampusCrossing> FindPath(CampusCrossing goal)
    {
        var nextOnPath = new Dictionary<CampusCrossing, CampusCrossing> { [goal] = goal };
        var pointsToVisit = new Queue<CampusCrossing>([goal]);
        while (!nextOnPath.ContainsKey(this) && pointsToVisit.TryDequeue(out CampusCrossing? point))
            foreach (CampusCrossing next in point.ConnectedPoints)
                if (nextOnPath.TryAdd(next, point)) pointsToVisit.Enqueue(next);
        for (CampusCrossing current = this; !ReferenceEquals(current, goal)
            && nextOnPath.TryGetValue(current, out CampusCrossing? next); current = next)
            yield return next;
    }
}
