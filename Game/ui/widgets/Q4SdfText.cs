namespace Plumefrolic;

/// <summary>A label for large sizes, which keeps its font and its size whatever the language.</summary>
public sealed class Q4SdfText : KeyText;
