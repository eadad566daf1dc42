namespace Plumefrolic;

/// <summary>A label for large texts, which keeps its font and size in all languages.</summary>
public sealed class Q4SdfText : LocalizedText;
