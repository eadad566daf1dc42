namespace Plumefrolic;

/// <summary>A place in the game where something may be new.</summary>
sealed class TickerNode(string key)
{
    public string Key => key;

    public List<TickerNode> Children { get; } = [];

    /// <summary>What a feature has told.</summary>
    public eTickerType Told { get; set; }

    /// <summary>Asks a feature that doesn't tell by itself.</summary>
    public Func<bool>? Question { get; set; }

    /// <summary>An event runs there.</summary>
    public bool IsEvent { get; set; }

    /// <summary>The most urgent here and anywhere below.</summary>
    public eTickerType State
    {
        get
        {
            if (Told == eTickerType.YELLOW) return Told;
            eTickerType found = Question?.Invoke() == true ? eTickerType.RED : Told;
            foreach (TickerNode child in Children)
            {
                eTickerType below = child.State;
                if (below == eTickerType.YELLOW) return below;
                if (below == eTickerType.RED) found = below;
            }
            return found;
        }
    }

    public bool HasEvent => IsEvent || Children.Exists(static child => child.HasEvent);
}
