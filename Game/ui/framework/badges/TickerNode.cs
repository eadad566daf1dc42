namespace Plumefrolic;

/// <summary>A place in the game where something may be new.</summary>
sealed class TickerNode(string key)
{
    public string Key => key;

    public List<TickerNode> Children { get; } = [];

    /// <summary>The state that a feature has reported.</summary>
    public eTickerType BadgeType { get; set; }

    /// <summary>Asks a feature that doesn't report its state.</summary>
    public Func<bool>? HasNews { get; set; }

    /// <summary>Asks whether the player could visit the place, but never has.</summary>
    public Func<bool>? IsUnvisited { get; set; }

    /// <summary>Whether an event is running there.</summary>
    public bool IsEvent { get; set; }

    int minLevel;

    /// <summary>Adds a place below this one. It has badges from the same level on.</summary>
    public void Add(TickerNode child)
    {
        Children.Add(child);
        child.SetMinLevel(minLevel);
    }

    /// <summary>
    /// Sets the level from which this place and all places below it have badges. It can be changed later for each place below.
    /// </summary>
    public void SetMinLevel(int level)
    {
        minLevel = level;
        foreach (TickerNode child in Children) child.SetMinLevel(level);
    }

    /// <summary>
    /// Yellow stands for things that the player can look at some time, and has priority over red, which stands for things that are waiting.
    /// </summary>
    public eTickerType GetState(int level) => IsYellow(level) ? eTickerType.YELLOW : IsRed(level) ? eTickerType.RED : eTickerType.NONE;

    bool IsYellow(int level) =>
        level >= minLevel && (BadgeType == eTickerType.YELLOW || IsUnvisited?.Invoke() == true)
            || Children.Exists(child => child.IsYellow(level));

    /// <summary>Asks features only until one of them has something new.</summary>
    bool IsRed(int level) =>
        level >= minLevel && (BadgeType == eTickerType.RED || HasNews?.Invoke() == true) || Children.Exists(child => child.IsRed(level));

    public bool HasEvent => IsEvent || Children.Exists(static child => child.HasEvent);
}
