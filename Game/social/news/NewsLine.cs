namespace Plumefrolic;

/// <summary>A line about a piece of news.</summary>
/// <param name="IsReport">Whether it belongs to the report. All others are comments by golfers.</param>
public readonly record struct NewsLine(NewsfeedText Text, bool IsReport);
