namespace Plumefrolic.Content;

/// <summary>Where a thing may be.</summary>
enum Footing
{
    /// <summary>On dry ground that nobody mows.</summary>
    Land,

    /// <summary>The same, or in water.</summary>
    Shore,

    Water,
    Anywhere,
}
