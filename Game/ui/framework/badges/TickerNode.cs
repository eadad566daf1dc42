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
    public eTickerType State => IsUrgent ? eTickerType.YELLOW : IsNew ? eTickerType.RED : eTickerType.NONE;

    bool IsUrgent => Told == eTickerType.YELLOW || Children.Exists(static child => child.IsUrgent);

    /// <summary>Features are asked only until one of them has something.</summary>
    bool IsNew => Told == eTickerType.RED || Question?.Invoke() == true || Children.Exists(static child => child.IsNew);

    public bool HasEvent => IsEvent || Children.Exists(static child => child.HasEvent);
}
