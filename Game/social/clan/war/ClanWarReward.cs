namespace Plumefrolic;

/// <summary>A reward of a game, with the text key for its reason.</summary>
public readonly record struct ClanWarReward([property: TextKey] string Source, eITEM_TYPE Type, int Id, int Count);
