namespace Plumefrolic.Content;

/// <summary>What a filter lets through.</summary>
enum FilterKind
{
    Low,
    Band,
    High,
}
