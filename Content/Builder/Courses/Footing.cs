namespace Plumefrolic.Content;

/// <summary>Where an object may stand.</summary>
enum Footing
{
    /// <summary>On dry ground that isn't mown.</summary>
    Land,

    /// <summary>The same, or in water.</summary>
    Shore,

    Water,
    Anywhere,
}
