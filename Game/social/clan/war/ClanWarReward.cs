namespace Plumefrolic;

/// <summary>Something that a game brings, and the key of what for.</summary>
public readonly record struct ClanWarReward([property: TextKey] string Source, eITEM_TYPE Type, int Id, int Count);
