namespace Plumefrolic;

/// <summary>A point where paths of the campus meet.</summary>
public sealed class CampusCrossing : Component
{
    /// <summary>The connected points. Paths lead in both directions, so only one end has to name the other.</summary>
    [Optional] public CampusCrossing[]? m_Ways;

    public List<CampusCrossing> Next { get; } = [];

    protected override void OnCreated()
    {
        foreach (CampusCrossing other in m_Ways ?? [])
        {
            Next.Add(other);
            other.Next.Add(this);
        }
    }

    /// <summary>The shortest path, without this point.</summary>
    public IEnumerable<CampusCrossing> FindPath(CampusCrossing goal)
    {
        var from = new Dictionary<CampusCrossing, CampusCrossing> { [goal] = goal };
        var open = new Queue<CampusCrossing>([goal]);
        while (!from.ContainsKey(this) && open.TryDequeue(out CampusCrossing? point))
            foreach (CampusCrossing next in point.Next)
                if (from.TryAdd(next, point)) open.Enqueue(next);
        for (CampusCrossing at = this; !ReferenceEquals(at, goal) && from.TryGetValue(at, out CampusCrossing? next); at = next)
            yield return next;
    }
}
