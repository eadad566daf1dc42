namespace Plumefrolic;

/// <summary>A line about a piece of news.</summary>
/// <param name="IsReport">It belongs to the news itself; the others are golfers' talk.</param>
public readonly record struct NewsLine(NewsfeedText Text, bool IsReport);
