namespace Plumefrolic;

/// <summary>
/// Knows where in the game something is new. Features report the state of their places; the badge on a button shows the state of its place
/// and of all places below it. Keys are case-insensitive.
/// </summary>
public sealed partial class TickerModel : Singleton<TickerModel>
{
    const string Root = "TickerRoot";

    readonly Dictionary<string, TickerNode> nodes = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Tells all visible badges to update.</summary>
    public event Action? Changed;

    protected override void OnInstance() => CreateNodes();

    /// <summary>Clears everything for a new login.</summary>
    public void InitLogin()
    {
        CreateNodes();
        Changed?.Invoke();
    }

    void CreateNodes()
    {
        nodes.Clear();
        nodes[Root] = new TickerNode(Root);
        AddPlaces(Root, Places.ReplaceLineEndings("\n").Split('\n'));
        foreach ((string key, Func<bool> hasNews) in NewsChecks) nodes[key].HasNews = hasNews;
        foreach ((string key, Func<bool> isUntried) in FirstVisitChecks) nodes[key].IsUnvisited = isUntried;
        foreach ((string key, int level) in MinLevels) nodes[key].SetMinLevel(level);
    }

    /// <summary>Adds a place that depends on data: a skill, a lesson, an offer.</summary>
    /// <param name="showsAtAnyLevel">Whether beginners see its badge, too, even if the place above doesn't have badges for them
    /// yet.</param>
    public void AddChild(string parentKey, string childKey, eTickerType tickerType = eTickerType.NONE, bool showsAtAnyLevel = false)
    {
        if (Find(parentKey) is not { } parent) return;
        if (!nodes.TryGetValue(childKey, out TickerNode? child))
        {
            nodes[childKey] = child = new TickerNode(childKey);
            parent.Add(child);
        }
        if (showsAtAnyLevel) child.SetMinLevel(0);
        child.BadgeType = tickerType;
    }

    public void SetNode(string key, bool isActive) => SetNode(key, isActive ? eTickerType.RED : eTickerType.NONE);

    public void SetNode(string key, eTickerType value)
    {
        if (Find(key) is not { } node || node.BadgeType == value) return;
        node.BadgeType = value;
        Changed?.Invoke();
    }

    /// <summary>Sets the state of a place and of all places below it.</summary>
    public void SetNodeChildren(string key, bool isActive)
    {
        if (Find(key) is not { } node) return;
        SetWithChildren(node, isActive ? eTickerType.RED : eTickerType.NONE);
        Changed?.Invoke();
    }

    static void SetWithChildren(TickerNode node, eTickerType value)
    {
        node.BadgeType = value;
        foreach (TickerNode child in node.Children) SetWithChildren(child, value);
    }

    /// <summary>Events have their own mark, because they don't need the player's attention.</summary>
    public void SetEvent(string key, bool isRunning)
    {
        if (Find(key) is not { } node || node.IsEvent == isRunning) return;
        node.IsEvent = isRunning;
        Changed?.Invoke();
    }

    public eTickerType GetNode(string key) => Find(key)?.GetState(Level) ?? eTickerType.NONE;

    /// <summary>The level that decides which badges are visible. Players who skip guides see all of them.</summary>
    static int Level => QuestManager.ShouldSkipGuides ? int.MaxValue : Golfers.HighestLevel;

    public bool HasEvent(string key) => Find(key)?.HasEvent == true;

    TickerNode? Find(string key)
    {
        if (nodes.TryGetValue(key, out TickerNode? node)) return node;
        Log.Error($"There is no place '{key}' for a badge.");
        return null;
    }
}
